using Mollips;
using static Mollips.AnimalManager;
using static Robot.Hands;

namespace Tests;

/// <summary>
/// A child that plays its first day. It looks where things are, and does everything with its fingers, from the title screen on. Each
/// step goes on from whatever it finds: a restart or a clumsy hand may have changed things meanwhile.
/// </summary>
public abstract class FirstDay : HouseVisit
{
    /// <summary>Everything that a child does on this day, in order.</summary>
    protected static Action[] Steps =>
    [
        HatchTheEgg, OpenTheMilkMachine, RaiseTheBaby, RaiseTheKid, OpenTheLamp, OpenTheSticker, TapTheLamp, PutTheCatToBed,
        PutTheCatIntoTheWheel, PutTheCatToThePiggy,
    ];

    protected static Animal Cat => House.GetAnimalObject("cat")!.Get<Animal>()!;

    protected static int Tokens => CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Token);

    protected static Lamp Lamp => (Lamp)Item(GlobalConstants.NURSERY_LAMP_TAG);

    protected static Fridge Fridge => (Fridge)Item("kitchen_fridge");

    protected static PiggyBank Piggy => (PiggyBank)Item("bedroom_piggy_bank");

    protected static int FoodsOnShelf =>
        Fridge.Owner.GetAllInChildren<FoodItemSlot>(includeInactive: true).Count(static place => place.spawnedItem);

    static Bed Bed => (Bed)Item("bedroom_bed");

    protected static void HatchTheEgg()
    {
        if (Cat is Egg) TapInLight();
        Assert.NotEqual(AnimalStage.Egg, AnimalManager.Instance!.GetAnimalStage("cat"));
    }

    protected static void OpenTheMilkMachine() => OpenBox(GlobalConstants.MILK_MACHINE_TAG);

    protected static void RaiseTheBaby()
    {
        while (Cat is Baby)
        {
            WaitFor("hunger", 40, static () => Cat is not Baby { readyToGrowUp: false } or Baby { state: BabyAnimal.State.AskingForFood });
            if (Cat is Baby { readyToGrowUp: false }) GiveBottle(Cat);
            WaitFor("the baby to grow", 60, static () => Cat is not Baby { readyToGrowUp: false });
            if (Cat is Baby) Tap(OnScreen(Middle(Cat)));
            Wait(1);
        }
    }

    protected static void RaiseTheKid()
    {
        for (int meals = 0; Cat is Kid && meals < 5; meals++)
        {
            WaitFor("hunger", 60, static () => Cat is not Kid { readyToGrowUp: false } kid || kid.GetNeedValue(ANIMAL_NEEDS.HUNGER) <= 90);
            if (Cat is Kid { readyToGrowUp: false }) GiveBottle(Cat);
            for (int seconds = 0; seconds < 20 && Cat is Kid { readyToGrowUp: false }; seconds++) Wait(1);
            if (Cat is not Kid { readyToGrowUp: true }) continue;
            Show(Middle(Cat));
            Tap(OnScreen(Middle(Cat)));
        }

        Assert.Equal(AnimalStage.Adult, AnimalManager.Instance!.GetAnimalStage("cat"));
    }

    protected static void OpenTheLamp() => OpenBox(GlobalConstants.NURSERY_LAMP_TAG);

    protected static void OpenTheSticker()
    {
        while (ItemManager.Instance!.activeStickerBoxList.Find(static box => box != null) is { } box) Open(box);

        Assert.DoesNotContain(ItemManager.Instance!.activeStickerBoxList, static box => box != null);
    }

    protected static void TapTheLamp()
    {
        // The cat likes to do it too, and then it was all for nothing.
        bool wasOn = Lamp.turnedOn;
        for (int tries = 0; tries < 5 && Lamp.turnedOn == wasOn; tries++)
        {
            Vector3 lamp = Lamp.Transform.Position + Vector3.UnitY;
            Show(lamp);
            wasOn = Lamp.turnedOn;
            Tap(OnScreen(lamp));
        }

        Assert.NotEqual(wasOn, Lamp.turnedOn);
    }

    protected static void PutTheCatToBed()
    {
        WaitFor("the cat to get tired", 60, static () => Cat is Adult adult && adult.GetNeedValue(ANIMAL_NEEDS.ENERGY) <= 90);
        CarryCat(Bed.Transform.Position + new Vector3(0, 1.2f, 0));
        WaitFor("the cat to sleep", 5, static () => Cat is Adult { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Sleeping });
        WaitFor("the cat to get up", 60, static () => Bed.sleepSlots.TrueForAll(static slot => slot.activeAnimal is null));
        Assert.InRange(((Adult)Cat).GetNeedValue(ANIMAL_NEEDS.ENERGY), 90, 100);
    }

    protected static void PutTheCatIntoTheWheel()
    {
        if (FoodsOnShelf == 6) return;
        if (Fridge.MPMSlot.activeAnimal is null) CarryCat(Fridge.Transform.Position + new Vector3(-2.5f, 1.5f, 0));
        WaitFor("the cat to run", 5, static () => Fridge.MPMSlot.activeAnimal == Cat);
        WaitFor("a food on the shelf", 60, static () => FoodsOnShelf > 0);
    }

    protected static void PutTheCatToThePiggy()
    {
        if (Piggy.MPMSlot.activeAnimal is null) CarryCat(Piggy.boneFollower.Transform.Position);
        WaitFor("the cat to take the piggy", 5, static () => Piggy.MPMSlot.activeAnimal == Cat);
        Wait(3);
    }

    protected void AssertDayIsDone()
    {
        Assert.Equal([], Errors.Distinct());
        Assert.Equal(AnimalStage.Adult, AnimalManager.Instance!.GetAnimalStage("cat"));
        Assert.Null(ItemManager.Instance!.GetItemBox(GlobalConstants.MILK_MACHINE_TAG));
        Assert.Null(ItemManager.Instance.GetItemBox(GlobalConstants.NURSERY_LAMP_TAG));
        Assert.DoesNotContain(ItemManager.Instance.activeStickerBoxList, static box => box != null);
        Assert.Equal(4, (int)TutorialManager.Instance!.tutorialStage);
        Assert.True(TouchControls.Instance!.touchesEnabled);
        Assert.Empty(House.draggedAnimals);
    }

    static ItemBase Item(string tag) => ItemManager.Instance!.activeItemDict[tag];

    static void CarryCat(Vector3 to) => Assert.True(Hands.Carry(Cat, () => to), "A child can't get hold of the cat.");

    static void OpenBox(string tag)
    {
        if (IsInLight) TapInLight();
        if (ItemManager.Instance!.GetItemBox(tag) is not { } box) return;
        WaitFor("a token", 40, static () => Tokens > 0);
        Open(box);
        Assert.Null(ItemManager.Instance.GetItemBox(tag));
    }
}
