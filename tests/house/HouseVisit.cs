using Mollips;
using Quillotar;

namespace Tests;

/// <summary>Base of tests that play in the real house, with fingers on the screen.</summary>
public abstract class HouseVisit : FreshKit
{
    /// <summary>When each test begins.</summary>
    protected static readonly DateTime Morning = new(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc);

    protected HouseVisit()
    {
        StartStore();
        Time.SetWallClock(Morning);
    }

    protected static HouseController House => HouseController.Instance!;

    protected static CameraController View => CameraController.Instance!;

    public override void Dispose()
    {
        // Some tests have stories of their own.
        StoryTimeManagerData.Instance?.DestroyNow();
        base.Dispose();
    }

    /// <summary>As if the player had come this far on an earlier day.</summary>
    protected static void Own(int tutorialStage, params (string Animal, AnimalManager.AnimalStage Stage)[] creatures)
    {
        SavedData.SetInt("FirstTimePlaying", 0);
        SavedData.SetInt("ST_con", StoryTimeDataConverter.CURRENT_VERSION);
        SavedData.SetInt("Completed_Tutorial", tutorialStage);
        PrepareShowForStars();
        foreach ((string animal, AnimalManager.AnimalStage stage) in creatures) SavedData.SetInt("Unlocked_Animal_" + animal, (int)stage);
    }

    /// <summary>As if the last one had been seen many hours of play ago.</summary>
    protected static void PrepareShowForStars() => SavedData.SetDouble("TestAds_last_reward_stars", -100000);

    protected static void Enter()
    {
        Scenes.Load("House");
        Wait(0.2f);
    }

    /// <summary>The game is closed and started again.</summary>
    protected static void Restart()
    {
        DateTime now = Time.UtcNow;
        World.Quit();
        World.Reset();
        Time.SetWallClock(now);
        StartStore();
        Enter();
    }

    protected static GrownAnimal Creature(string key) => House.GetAnimalObject(key)!.Get<GrownAnimal>()!;

    /// <summary>Looks at another part of the house.</summary>
    protected static void LookAt(float x)
    {
        Transform view = View.currentActiveCam.Transform;
        view.Position = view.Position with { X = x };
        Wait(0.5f);
    }

    /// <summary>Long, with a hand that does not hold still.</summary>
    protected static void PressTrembling(Vector2 place)
    {
        Input.Began(1, place);
        for (int i = 1; i <= 60; i++)
        {
            Step();
            Input.Moved(1, place + new Vector2(i % 2, 0));
        }

        Input.Ended(1, place);
        Wait(0.1f);
    }

    /// <summary>Begins a story in which nothing happens until somebody ends it.</summary>
    protected static void BeginStory(string key)
    {
        StoryTimeManager stories = StoryTimeManager.Instance!;
        StoryTimeScriptableObject story = stories.Manager.GetStoryTime(key) ?? new StoryTimeScriptableObject();
        story.flowName = key;
        ResourcesHelper.Templates[ResourcesHelper.STORY_FLOW_FOLDER + key] = new Template(key, () =>
        {
            SceneObject flow = new(key, active: false);
            flow.Add(new GraphRunner(new Graph()));
            return flow;
        });
        stories.InitStoryTime(key, story, isTest: false);
        WaitFor(() => stories.isStoryTimePlaying);
    }

    /// <summary>Lays stars on the floor, or throws them.</summary>
    protected static void DropStar(Vector3 place, int amount = 1, Vector3? push = null, string id = "", bool expires = false)
    {
        bool isThrown = push is not null;
        House.SpawnCollectableReward(
            place, Currencies.Star, amount, isThrown, push ?? Vector3.Zero, showHintIfNotPickedUp: false, id, expires, isThrown)
            .StartDropAnimation();
    }

    /// <summary>Takes an adult from the floor and drops it on something, with a finger.</summary>
    protected static Adult Drop(string key, Vector3 onto)
    {
        Adult animal = (Adult)Creature(key);
        animal.GetInterrupted(instant: true, null);
        animal.Transform.Position = new Vector3(onto.X - 2, Floor.HeightAt(-4), -4);
        Wait(0.1f);
        Drag(OnScreen(animal.Transform.Position + new Vector3(0, 0.8f, 0)), OnScreen(onto));
        Wait(1);
        return animal;
    }
}
