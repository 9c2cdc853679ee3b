using Mollips;
using Mollips.Showroom;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class HouseLifeTests : HouseVisit
{
    static readonly string[] family = ["cat", "bunny", "owl"];

    readonly LifeWatch watch;

    public HouseLifeTests()
    {
        Own(6, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Adult), ("owl", AnimalStage.Kid), ("dragon", AnimalStage.Baby));
        SavedData.SetInt("Currency_reward", 3);
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Enter();
        watch = new SceneObject("watch").Add<LifeWatch>();
        foreach (string key in family) watch.Add(Creature(key));
    }

    [Fact]
    public void A_family_lives_in_the_house_for_an_hour()
    {
        Wait(3600);
        AssertAllIsWell();
    }

    [Fact]
    public void Who_eats_or_sleeps_its_last_in_a_story_asks_to_grow_up_after_it()
    {
        AnimalParameters table = AnimalManager.Instance!.animalParameters;
        SavedData.SetInt("Growth_Cycle_owl", table.GetEatSleepIterations("owl"));
        SavedData.SetInt("Growth_Cycle_dragon", table.GetEatSleepIterations("dragon") - 1);
        Restart();
        BeginStory("1 Star");
        Wait(1);
        Kid owl = (Kid)Creature("owl");
        Baby dragon = House.GetAnimalObject("dragon")!.Get<Baby>()!;
        owl.GetInterrupted(instant: true, null);
        owl.EatFood(Food.MILK_FOOD_KEY, null);
        dragon.StartSleeping();
        WaitFor(() => owl.bodyState != GrownAnimal.ANIMAL_BODY_STATE.Eating && dragon.state == BabyAnimal.State.Idle);
        Wait(1);
        Assert.False(owl.readyToGrowUp || dragon.readyToGrowUp);
        StoryTimeManager.Instance!.EndStoryTime([]);
        WaitFor(() => owl.readyToGrowUp && dragon.readyToGrowUp);
    }

    [Theory]
    [InlineData(1, -54)]
    [InlineData(2, -20)]
    [InlineData(3, -8)]
    public void Three_wild_hands_break_nothing(int seed, float x)
    {
        const float Minutes = 5;
        LookAt(x);
        Random random = new(seed);
        Vector2?[] fingers = new Vector2?[3];
        for (int frame = 0; frame < 30 * 60 * Minutes; frame++)
        {
            for (int finger = 0; finger < fingers.Length; finger++) fingers[finger] = Fumble(random, finger, fingers[finger]);
            World.Step(1f / 30);
        }

        AssertAllIsWell();
    }

    /// <summary>Touches something, wanders about or lets go; creatures more often than anything else, and never the buttons.</summary>
    static Vector2? Fumble(Random random, int finger, Vector2? place)
    {
        if (place is not { } at)
        {
            if (random.Next(30) > 0) return null;
            GrownAnimal? animal = HouseController.Instance?.GetAnimalObject(family[random.Next(family.Length)])?.Get<GrownAnimal>();
            at = random.Next(2) == 0 && animal is not null
                ? OnScreen(animal.Transform.Position + Vector3.UnitY)
                : new(random.Next(1600), random.Next(780));
            Input.Began(finger, at);
            return at;
        }

        if (random.Next(20) == 0)
        {
            Input.Ended(finger, at);
            return null;
        }

        at += new Vector2(random.Next(-80, 81), random.Next(-80, 81));
        Input.Moved(finger, at);
        return at;
    }

    void AssertAllIsWell()
    {
        Assert.Null(watch.Complaint);
        Assert.Equal([], Errors.Distinct());
    }
}
