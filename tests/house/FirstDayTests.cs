using Mollips;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>
/// A child plays its first day, from the title screen to a grown cat. It looks where things are, and does everything with its fingers.
/// </summary>
public sealed class FirstDayTests : HouseVisit
{
    static readonly Vector2 middle = new(800, 450);

    readonly List<string> complaints = [];

    public FirstDayTests() => Log.Written += Listen;

    static Animal Cat => House.GetAnimalObject("cat")!.Get<Animal>()!;

    static int Tokens => CurrencyManager.Instance!.GetCurrencyAmount("reward");

    static bool IsInLight => HatchingUI.Instance!.isOpen || HatchingUI.Instance.isMoving;

    public override void Dispose()
    {
        Log.Written -= Listen;
        base.Dispose();
    }

    [Fact]
    public void A_child_plays_the_first_day()
    {
        PressPlay();
        foreach (Action step in Day()) step();
        AssertDayIsDone();
    }

    [Fact]
    public void A_child_closes_the_game_after_every_step()
    {
        PressPlay();
        foreach (Action step in Day())
        {
            step();
            Restart();
        }

        AssertDayIsDone();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_clumsy_child_gets_there_as_well(int seed)
    {
        Random random = new(seed);
        PressPlay();
        foreach (Action step in Day())
        {
            Fumble(random);
            step();
        }

        AssertDayIsDone();
    }

    [Fact]
    public void A_child_that_does_not_know_what_to_do_is_shown_up_to_the_lamp()
    {
        PressPlay();
        foreach (Action step in Day())
        {
            WaitFor($"the hand before {step.Method.Name}", 30, static () => ActionHintManager.Instance!.GetActiveHint() is not null);
            step();
            if (step == OpenTheLamp) break;
        }
    }

    [Theory]
    [InlineData("the next morning", 12, true)]
    [InlineData("a week later", 24 * 7, true)]
    [InlineData("with the clock set back", -30, false)]
    public void A_child_comes_back_and_finds_everything(string when, int hours, bool isShelfFull)
    {
        PressPlay();
        foreach (Action step in Day()) step();
        DateTime clock = Time.UtcNow;
        World.Quit();
        World.Reset();
        StartStore();
        Time.SetWallClock(clock.AddHours(hours));
        Enter();
        AssertDayIsDone();
        Assert.True(Cat is Adult, when);
        Item("kitchen_fridge").Owner.GetAllInChildren<FoodItemSlot>(includeInactive: true).ForEach(slot => Assert.True(slot.spawnedItem || !isShelfFull, when));
        Assert.Contains(Item("kitchen_fridge").Owner.GetAllInChildren<FoodItemSlot>(includeInactive: true), static slot => slot.spawnedItem);
        Wait(20);
        Assert.Equal(AnimalStage.Adult, AnimalManager.Instance!.GetAnimalStage("cat"));
    }

    /// <summary>Each step goes on from whatever it finds: a restart or a clumsy hand may have changed things meanwhile.</summary>
    Action[] Day() =>
    [
        HatchTheEgg, EarnToken, OpenTheMilkMachine, RaiseTheBaby, RaiseTheKid, EarnToken, OpenTheLamp, OpenTheSticker, TapTheLamp, PutTheCatToBed,
        PutTheCatIntoTheWheel,
    ];

    void PressPlay()
    {
        Scenes.Load("_StartScene");
        Wait(2);
        Tap(OnScreen(SceneObject.Find("canvas/screen/button-play")!.Transform.Position));
        WaitFor("the house", 10, static () => Scenes.ActiveName == "House" && !SceneTransitionManager.Instance!.IsTransitionActive);
    }

    void HatchTheEgg()
    {
        if (Cat is Egg) TapInLight();
        Assert.Equal(AnimalStage.Baby, AnimalManager.Instance!.GetAnimalStage("cat"));
    }

    void EarnToken() => WaitFor("a token", 40, static () => Tokens > 0);

    void OpenTheMilkMachine() => OpenBox(GlobalConstants.MILK_MACHINE_TAG);

    void RaiseTheBaby()
    {
        while (Cat is Baby)
        {
            WaitFor("hunger", 40, static () => Cat is not Baby { readyToGrowUp: false } or Baby { state: BabyAnimal.State.AskingForFood });
            if (Cat is Baby { readyToGrowUp: false }) GiveBottle();
            WaitFor("the baby to grow", 60, static () => Cat is not Baby { readyToGrowUp: false });
            if (Cat is Baby) Tap(OnScreen(Middle(Cat)));
            Wait(1);
        }
    }

    void RaiseTheKid()
    {
        for (int meals = 0; Cat is Kid && meals < 5; meals++)
        {
            WaitFor("hunger", 60, static () => Cat is not Kid { readyToGrowUp: false } kid || kid.GetNeedValue(ANIMAL_NEEDS.HUNGER) <= 80);
            if (Cat is Kid { readyToGrowUp: false }) GiveBottle();
            for (int seconds = 0; seconds < 20 && Cat is Kid { readyToGrowUp: false }; seconds++) Wait(1);
            if (Cat is not Kid { readyToGrowUp: true }) continue;
            Show(Middle(Cat));
            Tap(OnScreen(Middle(Cat)));
        }

        Assert.Equal(AnimalStage.Adult, AnimalManager.Instance!.GetAnimalStage("cat"));
    }

    void OpenTheLamp() => OpenBox(GlobalConstants.NURSERY_LAMP_TAG);

    void OpenTheSticker()
    {
        while (ItemManager.Instance!.activeStickerBoxList.Find(static box => box != null) is { } box)
        {
            Show(box.Transform.Position);
            Tap(OnScreen(box.spriteRenderer!.WorldBounds.Centre));
            TapInLight();
        }
    }

    void TapTheLamp()
    {
        Vector3 lamp = Item(GlobalConstants.NURSERY_LAMP_TAG).Transform.Position + Vector3.UnitY;
        Show(lamp);
        Tap(OnScreen(lamp));
    }

    void PutTheCatToBed()
    {
        Bed bed = (Bed)Item("bedroom_bed");
        WaitFor("the cat to get tired", 60, static () => Cat is Adult adult && adult.GetNeedValue(ANIMAL_NEEDS.ENERGY) <= 90);
        CarryCat(bed.Transform.Position + new Vector3(0, 1.2f, 0));
        WaitFor("the cat to sleep", 5, static () => Cat is Adult { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Sleeping });
        WaitFor("the cat to get up", 60, () => bed.sleepSlots.TrueForAll(static slot => slot.activeAnimal is null));
        Assert.InRange(((Adult)Cat).GetNeedValue(ANIMAL_NEEDS.ENERGY), 90, 100);
    }

    void PutTheCatIntoTheWheel()
    {
        Fridge fridge = (Fridge)Item("kitchen_fridge");
        if (fridge.MPMSlot.activeAnimal is null) CarryCat(fridge.Transform.Position + new Vector3(-2.5f, 1.5f, 0));
        WaitFor("the cat to run", 5, () => fridge.MPMSlot.activeAnimal == Cat);
        WaitFor("a food on the shelf", 60, () => fridge.Owner.GetAllInChildren<FoodItemSlot>().Exists(static slot => slot.spawnedItem));
    }

    void AssertDayIsDone()
    {
        Log.Written -= Listen;
        Assert.Equal([], complaints.Distinct());
        Assert.Equal(AnimalStage.Adult, AnimalManager.Instance!.GetAnimalStage("cat"));
        Assert.Null(ItemManager.Instance!.GetItemBox(GlobalConstants.MILK_MACHINE_TAG));
        Assert.Null(ItemManager.Instance.GetItemBox(GlobalConstants.NURSERY_LAMP_TAG));
        Assert.DoesNotContain(ItemManager.Instance.activeStickerBoxList, static box => box != null);
        Assert.Equal(4, (int)TutorialManager.Instance!.tutorialStage);
    }

    /// <summary>Two fingers press, pull and let go wherever they happen to be; then a window is opened while one still holds on.</summary>
    static void Fumble(Random random)
    {
        if (IsInLight) return;
        for (int times = 0; times < 6; times++)
        {
            Vector2 first = times % 2 == 0 ? OnScreen(Middle(Cat)) : Anywhere(), second = Anywhere();
            Input.Began(1, first);
            Wait(0.1f);
            Input.Began(2, second);
            for (int i = 0; i < 10; i++)
            {
                Input.Moved(1, first += new Vector2(random.Next(-60, 61), random.Next(-30, 61)));
                Input.Moved(2, second += new Vector2(random.Next(-60, 61), random.Next(-60, 61)));
                World.Step(1f / 30);
            }

            Input.Ended(2, second);
            Wait(0.1f);
            if (times == 3) Tap(OnScreen(UIManager.Instance!.houseUI!.settingsButton!.Transform.Position), finger: 3);
            Input.Ended(1, first);
            Wait(0.6f);
        }

        if (UIManager.Instance!.GetActiveWindow() is { } window and not HatchingUI) window.Close();
        Wait(3);

        Vector2 Anywhere() => new(random.Next(100, 1500), random.Next(100, 760));
    }

    /// <summary>Scrolls the house until a place is in the middle part of the screen.</summary>
    static void Show(Vector3 place)
    {
        for (int tries = 0; tries < 40 && OnScreen(place).X is < 300 or > 1300; tries++)
        {
            float way = Math.Clamp(800 - OnScreen(place).X, -600, 600);
            Drag(new Vector2(800 - (way / 2), 70), new Vector2(800 + (way / 2), 70));
            Wait(0.5f);
        }
    }

    /// <summary>Holds the cat at the edge of the screen until the house has moved on far enough.</summary>
    static void CarryCat(Vector3 to)
    {
        Vector2 finger = GrabCat();
        for (int frames = 0; frames < 900; frames++)
        {
            Vector2 goal = OnScreen(to);
            bool isInView = goal.X is > 350 and < 1250;
            if (!isInView) goal = new Vector2(goal.X > 800 ? 1450 : 150, 500);
            if (isInView && Vector2.Distance(finger, goal) < 5) break;
            Vector2 way = goal - finger;
            finger += way.Length() > 40 ? Vector2.Normalize(way) * 40 : way;
            Input.Moved(1, finger);
            World.Step(1f / 30);
        }

        Wait(0.5f);
        Input.Ended(1, finger);
        Wait(0.2f);
    }

    /// <summary>Tries again when something stands before the cat.</summary>
    static Vector2 GrabCat()
    {
        for (int tries = 0; ; tries++)
        {
            Assert.True(tries < 20, "A child can't get hold of the cat.");
            Show(Middle(Cat));
            Vector2 finger = OnScreen(Middle(Cat));
            Carry(finger, finger -= new Vector2(0, 60));
            if (Cat is Adult { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Dragging }) return finger;
            Input.Ended(1, finger);
            Wait(1);
        }
    }

    static ItemBase Item(string tag) => ItemManager.Instance!.activeItemDict[tag];

    static Vector3 Middle(Animal animal) => animal.skeletonAnimation.WorldBounds.Centre;

    void GiveBottle()
    {
        WaitFor("milk", 40, static () => House.babyFoodMachine!.GetActiveBottleCount() > 0);
        Vector3 bottle = House.babyFoodMachine!.Get<SkeletonRenderer>()!.BonePosition("bottle 1") + new Vector3(0, 0.3f, 0);
        Show((bottle + Middle(Cat)) / 2);
        Drag(OnScreen(bottle), OnScreen(Middle(Cat)));
    }

    void OpenBox(string tag)
    {
        if (ItemManager.Instance!.GetItemBox(tag) is not { } box) return;
        Show(box.Transform.Position);
        Tap(OnScreen(box.GetStarPosition()!.Position));
        TapInLight();
        Assert.Null(ItemManager.Instance.GetItemBox(tag));
    }

    /// <summary>Taps until whatever is in the light has come out.</summary>
    void TapInLight()
    {
        WaitFor("the light", 10, static () => HatchingUI.Instance!.isOpen);
        for (int taps = 0; IsInLight && taps < 12; taps++)
        {
            Tap(middle);
            Wait(1);
        }

        WaitFor("the end of the light", 10, static () => !IsInLight);
    }

    static void WaitFor(string what, float atMost, Func<bool> isThere)
    {
        float start = Time.Now;
        while (!isThere())
        {
            Assert.True(Time.Now - start < atMost, $"A child waits in vain for {what}.");
            World.Step(1f / 30);
        }
    }

    void Listen(string text, string trace, LogKind kind)
    {
        if (kind is not (LogKind.Log or LogKind.Warning)) complaints.Add(text);
    }
}
