using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class PiggyBankTests : MachineVisit
{
    const string TimerKey = "PiggyBankTimerKey";

    static PiggyBank Bank => SceneObject.Find("piggy-bank")!.Get<PiggyBank>()!;

    static Transform Piggy => Bank.boneFollower.Transform;

    static int Coins => House.collectibleRewards.Count;

    [Fact]
    public void A_full_piggy_gives_three_coins()
    {
        Visit();
        Adult cat = DropBesidePiggy();
        Wait(2);
        Assert.Equal((true, true), (Bank.boneFollower.Enabled, Bank.timer.isShowing));
        Wait(15);
        AssertAtHome();
        Wait(180);
        Assert.Equal((0, cat), (Coins, Bank.MPMSlot.activeAnimal));
        WaitFor(static () => Bank.MPMSlot.activeAnimal is null);
        Assert.Equal(3, Coins);
        AssertAtHome();
        Assert.Equal("", SavedData.GetString(Runners));
        Assert.Null(TimerManager.Instance!.GetTimer(TimerKey));
    }

    [Fact]
    public void Whoever_is_taken_away_leaves_the_piggy_on_its_mat()
    {
        Visit();
        Adult cat = DropBesidePiggy();
        Wait(4);
        Assert.True(Bank.boneFollower.Enabled);
        Carry(OnScreen(cat.Transform.Position + new Vector3(0, 1.5f, 0)), new Vector2(800, 300));
        Assert.Null(Bank.MPMSlot.activeAnimal);
        AssertAtHome();
        Wait(1);
        Assert.Equal((0, "", false), (Coins, SavedData.GetString(Runners), Bank.timer.isShowing));
        Assert.Null(TimerManager.Instance!.GetTimer(TimerKey));
    }

    [Theory]
    [InlineData(20, 0, true)]
    [InlineData(0, 3, false)]
    [InlineData(-7 * 24 * 3600, 3, false)]
    public void The_closed_game_goes_on_filling_the_piggy(long secondsLeft, int coins, bool runsOn)
    {
        LeaveCatIn("piggy bank", TimerKey, period: 225, secondsLeft);
        Visit();
        Assert.Equal((coins, runsOn), (Coins, Bank.MPMSlot.activeAnimal is not null));
        if (!runsOn) return;
        Wait(28);
        Assert.Equal((3, null), (Coins, Bank.MPMSlot.activeAnimal));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Coins_are_paid_once_also_when_the_game_is_closed_while_they_fall(int secondsAfterFirst)
    {
        LeaveCatIn("piggy bank", TimerKey, period: 225, secondsLeft: 20);
        Visit();
        WaitFor(static () => Coins > 0);
        Wait(secondsAfterFirst);
        Assert.NotNull(Bank.MPMSlot.activeAnimal);
        Restart();
        Wait(30);
        CurrencyManager purse = CurrencyManager.Instance!;
        Assert.Equal(3, Coins + purse.GetCurrencyAmount(Currencies.Star) + (3 * purse.GetCurrencyAmount(Currencies.Token)));
    }

    [Fact]
    public void A_copied_machine_that_has_kept_the_key_of_the_first_is_told_of()
    {
        Visit();
        PiggyBankTemplate.Build(0, -4);
        Assert.Contains("\"piggy bank\"", Assert.Single(Errors));
    }

    static void AssertAtHome()
    {
        Assert.Equal((false, true), (Bank.boneFollower.Enabled, Bank.piggyShadow.Owner.IsActive));
        Assert.Equal(0, Vector3.Distance(Bank.originalPiggyLocalPos, Piggy.LocalPosition), 0.01f);
        Assert.Equal(0, Piggy.LocalAngle);
    }

    static void Visit()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        LookAt(-8);
    }

    static Adult DropBesidePiggy() => DropCatInto(Bank, new Vector3(0, 0.5f, 0));
}
