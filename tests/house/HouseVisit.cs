using Mollips;
using Quillotar;

namespace Tests;

/// <summary>Base of tests that play in the real house, with fingers on the screen.</summary>
public abstract class HouseVisit : FreshKit
{
    protected HouseVisit()
    {
        StartStore();
        Time.SetWallClock(new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc));
        Chance.Seed(1);
    }

    protected static HouseController House => HouseController.Instance!;

    protected static CameraController View => CameraController.Instance!;

    /// <summary>As if the player had come this far on an earlier day.</summary>
    protected static void Own(int tutorialStage, params (string Animal, AnimalManager.AnimalStage Stage)[] creatures)
    {
        SavedData.SetInt("FirstTimePlaying", 0);
        SavedData.SetInt("Completed_Tutorial", tutorialStage);
        foreach ((string animal, AnimalManager.AnimalStage stage) in creatures) SavedData.SetInt("Unlocked_Animal_" + animal, (int)stage);
    }

    protected static void Enter()
    {
        Scenes.Load("House");
        Wait(0.2f);
    }

    /// <summary>The game is closed and started again.</summary>
    protected static void Restart()
    {
        DateTime now = DateTimeOffset.FromUnixTimeSeconds(Time.UnixNow).UtcDateTime;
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

    /// <summary>Takes an adult from the floor and drops it on something, with a finger.</summary>
    protected static Adult Drop(string key, Vector3 onto)
    {
        Adult animal = (Adult)Creature(key);
        animal.GetInterrupted(instant: true, null);
        animal.Transform.Position = new Vector3(onto.X - 2, House.GetFloorYFromZ(-4), -4);
        Wait(0.1f);
        Drag(OnScreen(animal.Transform.Position + new Vector3(0, 0.8f, 0)), OnScreen(onto));
        Wait(1);
        return animal;
    }

    protected static Vector2 OnScreen(Vector3 place) => Camera.Main!.ToScreen(place).XY();

    protected static void Tap(Vector2 point, long finger = 1)
    {
        Input.Began(finger, point);
        Wait(0.1f);
        Input.Ended(finger, point);
        Wait(0.1f);
    }

    /// <summary>Moves a finger within half a second; it stays down.</summary>
    protected static void Carry(Vector2 from, Vector2 to, long finger = 1, bool isDown = false)
    {
        if (!isDown) Input.Began(finger, from);
        for (int i = 1; i <= 15; i++)
        {
            World.Step(1f / 30);
            Input.Moved(finger, Vector2.Lerp(from, to, i / 15f));
        }

        World.Step(1f / 30);
    }

    protected static void Drag(Vector2 from, Vector2 to, long finger = 1)
    {
        Carry(from, to, finger);
        Input.Ended(finger, to);
        Wait(0.1f);
    }
}
