using Mollips;
using Quillotar;
using Quillotar.Utils.Debug.Console;

namespace Tests;

public sealed class ShopTests : HouseVisit
{
    static ShopUI Shop => ShopUI.Instance!;

    [Fact]
    public void The_jar_fills_after_five_minutes_and_then_every_half_hour()
    {
        Own(tutorialStage: 6);
        Enter();
        Assert.True(Shop.clock.IsActive && !Shop.freeRewardButton.Owner.IsActive);
        Time.SetWallClock(Morning + TimeSpan.FromSeconds(234));
        Tap(OnScreen(HouseUI.Instance!.shopButton.Transform.Position));
        Wait(1);
        Assert.Equal("<mspace=0.6em>01:05", Shop.freeRewardTimerText.Value);
        Time.SetWallClock(Morning + TimeSpan.FromHours(1));
        Wait(0.2f);
        Assert.True(Shop.freeRewardButton.Owner.IsActive);
        Tap(OnScreen(Shop.freeRewardButton.Transform.Position));
        Assert.Equal(1, SavedData.ReadInt("Free_Reward_Collected"));
        Assert.Equal("<mspace=0.6em>30:00", Shop.freeRewardTimerText.Value);
        Shop.OnClickFreeReward();
        Wait(5);

        // Its three stars make one.
        Assert.Equal(1, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Token));
        Assert.False(Shop.Owner.IsActive, "An empty stall stays open.");
        Assert.Empty(Errors);
    }

    /// <summary>Both buttons lie near the corner that counts presses.</summary>
    [Fact]
    public void Opened_and_closed_again_and_again_in_a_high_window_it_calls_no_console()
    {
        Screen.Resize(600, 900);
        Own(tutorialStage: 6);
        Enter();
        for (int i = 0; i < 5; i++)
        {
            Tap(OnScreen(HouseUI.Instance!.shopButton.Transform.Position));
            Wait(0.5f);
            Assert.True(Shop.isOpen);
            Hands.Close(Shop);
            Assert.False(Shop.isOpen);
        }

        Assert.False(DebugConsole.console_open);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(2400)]
    public void A_wait_of_hours_or_months_stays_in_its_field(int hours)
    {
        const float FromClockToEnd = 140;
        long now = Time.UnixNow;
        Own(tutorialStage: 6);
        SavedData.SetString("Timer_FreeReward_StartTime", $"2|{now}");
        SavedData.SetString("Timer_FreeReward_TargetTime", $"{now + (hours * 3600L)}");
        Enter();
        Shop.Open();
        Assert.Equal($"<mspace=0.6em>{hours:00}:00:00", Shop.freeRewardTimerText.Value);
        Assert.InRange(Shop.freeRewardTimerText.PreferredSize.X, 100, FromClockToEnd);
    }

    [Fact]
    public void The_shopkeeper_greets_whoever_comes_in_and_whoever_touches_it()
    {
        Own(tutorialStage: 6);
        Enter();
        Shop.Open();
        Wait(1);
        Assert.True(Greets());
        Wait(2);
        Assert.False(Greets());
        Tap(OnScreen(Shop.shopkeeper.Owner.RectTransform.WorldRect.Centre.At(0)));
        Assert.True(Greets());

        static bool Greets() => Shop.shopkeeper.skeletonAnimation.Skeleton.State.Current(0)?.AnimationName == "reactions/bodyFrontShop01";
    }

    [Fact]
    public void After_a_break_the_shop_calls_at_once()
    {
        Own(tutorialStage: 6);
        Enter();
        Time.SetWallClock(Morning + TimeSpan.FromHours(1));
        Wait(2);
        Assert.Equal(1, CurrencySlider.Instance!.shopFreeRewardHint!.GetInt("Show"));
    }

    [Fact]
    public void Who_has_a_token_for_everything_that_is_left_is_offered_no_stars()
    {
        Own(tutorialStage: 6);
        SavedData.SetInt(CurrencyManager.prefix + Currencies.Token, 99);
        Enter();
        Time.SetWallClock(Morning + TimeSpan.FromHours(1));
        Wait(2);
        Assert.Equal((0, false), Offers());
        CurrencyManager.Instance!.SetCurrency(Currencies.Token, 0);
        Wait(2);
        Assert.Equal((1, true), Offers());

        static (int Jar, bool Sign) Offers() =>
            (CurrencySlider.Instance!.shopFreeRewardHint!.GetInt("Show"), CurrencySlider.Instance.GetCoinsButton!.IsActive);
    }
}
