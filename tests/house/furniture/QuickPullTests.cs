using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>Children pull quickly: what they pull at comes along, whatever stands behind it.</summary>
public sealed class QuickPullTests : HouseVisit
{
    [Theory]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(120)]
    public void Food_comes_out_of_the_fridge(int pixelsPerFrame)
    {
        SavedData.SetString("Kitchen_Fridge_Slots", "apple;;;;;");
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        Fridge fridge = SceneObject.Find("fridge")!.Get<Fridge>()!;
        LookAt(-22);
        fridge.OpenFridgeDoor();
        Wait(1);
        Vector2 apple = OnScreen(fridge.Owner.GetAllInChildren<FoodItemSlot>()[0].Transform.Position + new Vector3(0, 0.3f, 0));
        Pull(apple, new Vector2(-0.6f, -0.8f) * pixelsPerFrame);
        Assert.Single(House.foodItems);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(120)]
    public void A_creature_comes_along_in_front_of_whatever_answers_taps(int pixelsPerFrame)
    {
        Own(6, ("cat", AnimalStage.Adult));
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Enter();
        GrownAnimal cat = Creature("cat");
        List<string> left = [];
        List<ItemBase> items = [];
        Scenes.FindAll(items);
        foreach (SceneObject thing in items.Where(static item => item is IClickable).Select(static item => item.Owner).ToList())
        {
            cat.GetInterrupted(instant: true, null);
            Vector3 place = thing.Transform.Position;
            cat.Transform.Position = new Vector3(place.X, place.Y, place.Z - 0.5f);
            LookAt(place.X);
            cat.GetInterrupted(instant: true, null);
            cat.Transform.Position = new Vector3(place.X, place.Y, place.Z - 0.5f);
            World.Step(1f / 60);
            Pull(OnScreen(cat.Transform.Position + new Vector3(0, 0.8f, 0)), new Vector2(-0.6f, 0.8f) * pixelsPerFrame, letGo: false);
            if (TouchControls.Instance!.activeTouches.Values.Single().type != TouchInput.TOUCH_TYPE.OBJECT_DRAG) left.Add(thing.Name);
            Input.Ended(1, Vector2.Zero);
            Wait(0.5f);
        }

        Assert.Empty(left);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(120)]
    public void A_bottle_comes_out_of_the_machine(int pixelsPerFrame)
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString("nursery_milk_machine_unlocked", "1");
        SavedData.SetInt("Baby_Food_Machine_Bottles", 2);
        Enter();
        LookAt(-49);
        Vector2 bottle = OnScreen(House.babyFoodMachine!.Get<SkeletonRenderer>()!.BonePosition("bottle 1") + new Vector3(0, 0.3f, 0));
        Pull(bottle, new Vector2(-0.6f, -0.8f) * pixelsPerFrame);
        Assert.Single(House.foodItems);
    }

    /// <summary>It hangs behind a quick finger, and would land on what stands before the place.</summary>
    [Fact]
    public void Who_is_let_go_at_once_is_where_the_finger_is()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        Vector2 from = OnScreen(cat.Transform.Position + new Vector3(0, 0.8f, 0)), step = new(-72, 96);
        Pull(from, step, letGo: false);
        Vector2 finger = from + (3 * step);
        Input.Ended(1, finger);
        World.Step(1f / 60);
        Assert.InRange(Vector2.Distance(OnScreen(cat.Transform.Position), finger), 0, 60);
    }

    [Fact]
    public void A_food_hangs_at_the_finger_that_took_it_in_a_flash()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        Food cheese = House.SpawnFood(new CollectibleData { key = "cheese", position = new Vector3(-55, 0, -6) });
        Wait(0.2f);
        Vector2 from = OnScreen(cheese.spriteRenderer.WorldBounds.Centre), step = new(-170, 0);
        Pull(from, step, letGo: false);
        Wait(0.5f);
        Assert.Equal(from.X + (2 * step.X), OnScreen(cheese.Transform.Position).X, 55f);
    }

    /// <summary>In the small window the mouse has gone out of it by then.</summary>
    [Theory]
    [InlineData(1, 1600)]
    [InlineData(-1, 1600)]
    [InlineData(-1, 600)]
    public void Who_is_thrown_aside_stays_in_sight(int side, int width)
    {
        Screen.Resize(width, 900);
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        cat.Transform.Position = new Vector3(-30, Floor.HeightAt(-4), -4);
        LookAt(-30 - (side * 4));
        Pull(OnScreen(cat.Transform.Position + new Vector3(0, 0.8f, 0)), new Vector2(side * 58, 15), letGo: false);
        Input.Ended(1, Vector2.Zero);
        Wait(1);
        Assert.InRange(OnScreen(cat.Transform.Position).X, 0, width);
    }

    static void Pull(Vector2 from, Vector2 step, bool letGo = true)
    {
        Input.Began(1, from);
        Wait(0.1f);
        for (int i = 1; i * step.Length() <= 360; i++)
        {
            Input.Moved(1, from + (i * step));
            World.Step(1f / 60);
        }

        if (!letGo) return;
        Wait(0.2f);
        Input.Ended(1, from + step);
        Wait(0.5f);
    }
}
