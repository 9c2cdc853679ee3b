using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>Machines whose run is one long period and pays at its end, also while the game is closed.</summary>
public sealed class LongRunTests : MachineVisit
{
    const string Washer = "WashingMachineTimerKey", Bubbles = "BubbleMachineTimerKey";

    const GrownAnimal.ANIMAL_BODY_STATE Runs = GrownAnimal.ANIMAL_BODY_STATE.Animating, JumpsOut = GrownAnimal.ANIMAL_BODY_STATE.Jumping;

    static WashingMachine Machine => SceneObject.Find("washing-machine")!.Get<WashingMachine>()!;

    static BubbleMachine Blower => SceneObject.Find("bubble-machine")!.Get<BubbleMachine>()!;

    static int Coins => House.collectibleRewards.Count;

    /// <summary>Everything is out of its box.</summary>
    static void Visit()
    {
        Own(6, ("cat", AnimalStage.Adult));
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Enter();
    }

    [Theory]
    [InlineData(20, 0, true)]
    [InlineData(0, 3, false)]
    [InlineData(-7 * 24 * 3600, 3, false)]
    public void The_laundry_gets_clean_while_the_game_is_closed(long secondsLeft, int coins, bool runsOn)
    {
        SessionData.SetInt("WashingMachineItem", 3);
        LeaveCatIn("washing machine", Washer, period: 600, secondsLeft);
        Visit();
        Assert.Equal((coins, runsOn), (Coins, Machine.MPMSlot.activeAnimal is not null));
        Assert.Equal(runsOn, SessionData.TryGetInt("WashingMachineItem", out _));
        if (!runsOn) return;
        WaitFor(static () => Machine.MPMSlot.activeAnimal is null, atMost: 25);
        Assert.Equal((3, ""), (Coins, SavedData.GetString(Runners)));
        Assert.False(SessionData.TryGetInt("WashingMachineItem", out _));
        Assert.Null(TimerManager.Instance!.GetTimer(Washer));
    }

    [Fact]
    public void Who_has_walked_to_the_washing_machine_is_in_its_wheel_at_once()
    {
        Visit();
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        Machine.ActivateMPM(cat, null);
        Assert.Equal((Runs, Machine.MPMSlot.PlaceOn(Machine.Transform, Machine.Get<SkeletonRenderer>())), (cat.bodyState, cat.Transform.Position));
    }

    [Fact]
    public void The_laundry_is_paid_for_when_the_game_is_closed_while_the_runner_jumps_out()
    {
        LeaveCatIn("washing machine", Washer, period: 600, secondsLeft: 10);
        Visit();
        foreach (GrownAnimal.ANIMAL_BODY_STATE state in new[] { Runs, JumpsOut }) WaitFor(() => Creature("cat").bodyState == state, atMost: 15);
        Assert.Equal(0, Coins);
        Restart();
        Assert.Equal((3, ""), (Coins, SavedData.GetString(Runners)));
    }

    /// <summary>First while the game is closed, then once more while it is open.</summary>
    [Theory]
    [InlineData("washing machine", Washer, 600)]
    [InlineData("bubble machine", Bubbles, 52)]
    [InlineData("piggy bank", "PiggyBankTimerKey", 225)]
    [InlineData("fridge", "FridgeTimerKey", 13)]
    [InlineData("baby food machine", "BabyFoodMachineTimerKey", 13)]
    public void A_clock_that_was_set_back_makes_no_run_longer(string key, string timer, int period)
    {
        const int Week = 7 * 24 * 3600, LastTurnAndJump = 15;
        LeaveCatIn(key, timer, period, secondsLeft: Week);
        Visit();
        PoweredMachine machine = HousePlan.Furniture.Select(static piece => SceneObject.Find(piece.Drawing)!.Get<PoweredMachine>())
            .First(machine => machine?.MachineKey == key)!;
        Wait(period / 2);
        Assert.NotNull(machine.MPMSlot.activeAnimal);
        Time.SetWallClock(Time.UtcNow.AddSeconds(-Week));
        WaitFor(() => HasMadeSomething(machine), atMost: period + LastTurnAndJump);
    }

    [Fact]
    public void Each_run_of_the_bubble_machine_carries_a_coin_that_a_finger_takes_and_drops_one_at_its_end()
    {
        LeaveCatIn("bubble machine", Bubbles, period: 52, secondsLeft: 51);
        Visit();
        LookAt(Blower.Transform.Position.X);
        Bubble? rich = null;
        WaitFor(() => (rich = FindRich()) is not null, atMost: 25);
        int before = CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star);
        rich!.OnClickStart(Vector3.Zero);
        Wait(3);
        Assert.Equal(before + 1, CurrencyManager.Instance.GetCurrencyAmount(Currencies.Star));
        WaitFor(static () => Blower.MPMSlot.activeAnimal is null, atMost: 60);
        Assert.Equal((1, ""), (Coins, SavedData.GetString(Runners)));

        static Bubble? FindRich() => SceneObject.Find("bubbles")!.GetAllInChildren<Bubble>().Find(static bubble =>
            bubble.Owner.Child("coin") is not null);
    }

    [Fact]
    public void A_run_of_the_bubble_machine_that_ended_while_the_game_was_closed_is_paid()
    {
        LeaveCatIn("bubble machine", Bubbles, period: 52, secondsLeft: -1);
        Visit();
        Assert.Equal((1, null), (Coins, Blower.MPMSlot.activeAnimal));
    }

    static bool HasMadeSomething(PoweredMachine machine) => machine switch
    {
        Fridge fridge => fridge.Owner.GetAllInChildren<FoodItemSlot>().Exists(static place => place.spawnedItem),
        BabyFoodMachine milk => milk.activeFoodItems > 0,
        _ => machine.MPMSlot.activeAnimal is null,
    };
}
