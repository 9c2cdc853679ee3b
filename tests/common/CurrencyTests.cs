using Mollips;
using Quillotar;

namespace Tests;

public sealed class CurrencyTests : HouseVisit
{
    static CurrencyManager Purse => CurrencyManager.Instance!;

    [Theory]
    [InlineData(0, 3)]
    [InlineData(4, 3)]
    [InlineData(5, 4)]
    [InlineData(10, 11)]
    [InlineData(100, 46)]
    [InlineData(1_000_000, 82)]
    public void Each_token_costs_more_stars(int earned, int stars)
    {
        SavedData.SetInt("Reward_Currency_Collected", earned);
        Enter();
        Assert.Equal(stars, Purse.GetNeededStarsForNextReward());
    }

    [Fact]
    public void Stars_fly_into_the_bar_which_makes_tokens_of_them()
    {
        Own(tutorialStage: 4);
        Enter();
        Purse.AddCoins(10, Vector3.Zero);
        Assert.Equal((10, 0), Held());
        Wait(8);
        Assert.Equal((1, 3), Held());
        Assert.Equal(3, SavedData.GetInt("Reward_Currency_Collected"));
        Assert.Equal(1, CurrencySlider.Instance!.currencySlider.Value);
    }

    [Fact]
    public void A_full_bar_becomes_a_token_when_the_game_ended_before_its_stars_had_landed()
    {
        Own(tutorialStage: 2);
        Enter();
        Purse.AddCoins(3, Vector3.Zero);
        Restart();
        Wait(1);
        Assert.Equal((0, 1), Held());
    }

    /// <summary>What a minigame pays need not be stars.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void After_a_minigame_the_bar_begins_where_it_stood_and_what_was_won_flies_in(int won)
    {
        Own(tutorialStage: 4);
        SavedData.SetInt("Currency_star", 1);
        Enter();
        GameManager.Instance!.ChangeScene("_StartScene");
        Wait(5);
        MinigameManager.Instance!.SetReceivedAward("craftedItem,3");
        Purse.ChangeCurrency("star", won, countCollected: false);
        GameManager.Instance.ChangeScene("House");
        for (int i = 0; i < 50 && CurrencySlider.Instance is null; i++) Wait(0.1f);
        Wait(0.1f);
        Assert.Equal(1, CurrencySlider.Instance!.currencySlider.Value);
        Wait(6);
        Assert.Equal(1 + won, CurrencySlider.Instance.currencySlider.Value);
    }

    /// <summary>The hatching screen hides the bar, and pickups collect themselves meanwhile.</summary>
    [Fact]
    public void Stars_wait_for_a_hidden_bar()
    {
        Own(tutorialStage: 4);
        Enter();
        HouseUI.Instance!.EnableUI(false);
        Purse.AddCoins(3, Vector3.Zero);
        Wait(5);
        Assert.Equal((3, 0), Held());
        HouseUI.Instance.EnableUI(true);
        Wait(5);
        Assert.Equal((0, 1), Held());
    }

    [Theory]
    [InlineData("reward;", 1)]
    [InlineData("reward;reward;", 2)]
    [InlineData(" ;", 0)]
    [InlineData("shells;reward;", 1)]
    public void What_was_paid_for_nothing_comes_back_once(string lost, int tokens)
    {
        Own(tutorialStage: 4);
        SavedData.SetString("Lost_Currency", lost);
        Enter();
        Assert.Equal((0, tokens), Held());
        Assert.Equal("", SavedData.GetString("Lost_Currency"));
        Assert.True(HintManager.Instance!.CanShowHints());
        Restart();
        Assert.Equal((0, tokens), Held());
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, null)]
    [InlineData(2, "2")]
    [InlineData(99, "99")]
    [InlineData(100, "99+")]
    public void The_number_beside_the_token_is_short(int amount, string? number)
    {
        Own(tutorialStage: 4);
        Enter();
        Purse.SetCurrency("reward", amount);
        InventoryItemUI cell = CurrencySlider.Instance!.currencySlot;
        Assert.Equal(number is not null, cell.Text.Owner.IsActiveInHierarchy);
        if (number is not null) Assert.Equal(number, cell.Text.Value);
        Assert.Equal(amount == 0, cell.itemImage.Sprite == Purse.Data.GetValue("reward").spriteSlot);
    }

    [Fact]
    public void Developers_can_give_everything_and_take_it_away()
    {
        Enter();
        Purse.DebugGiveAllCurrency();
        Assert.All(Purse.Data.Keys, static key => Assert.Equal(1, Purse.GetCurrencyAmount(key)));
        Assert.Equal(0, Purse.GetRewardCurrencyCollected());
        Purse.ResetCurrencies();
        Assert.All(Purse.Data.Keys, static key => Assert.Equal(0, SavedData.GetInt("Currency_" + key, 9)));
    }

    static (int Stars, int Tokens) Held() => (Purse.GetCurrencyAmount("star"), Purse.GetCurrencyAmount("reward"));
}
