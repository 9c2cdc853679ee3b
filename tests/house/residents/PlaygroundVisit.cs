using Mollips;
using Mollips.Showroom;
using static Mollips.AnimalManager;
using static Mollips.GrownAnimal;

namespace Tests;

/// <summary>Base of tests with creatures in the playground.</summary>
public abstract class PlaygroundVisit : FreshKit
{
    protected LifeWatch Watch { get; }

    /// <summary>Nothing goes wrong on purpose.</summary>
    protected virtual bool MindsErrors => false;

    protected PlaygroundVisit()
    {
        StartStore();
        Time.SetWallClock(new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc));
        World.Build(Playground.BuildHouse);
        Watch = new SceneObject("watch").Add(new LifeWatch { MindsErrors = MindsErrors });
        World.Step(1f / 30);
    }

    protected T Add<T>(string key, float x, float z) where T : GrownAnimal
    {
        bool isKid = typeof(T) == typeof(Kid);
        T animal = (T)Playground.AddCreature(
            key, isKid ? "animals/cat baby" : "animals/cat", isKid ? AnimalStage.Kid : AnimalStage.Adult, x, z);
        Watch.Add(animal);
        return animal;
    }

    protected static Vector3 FingerOn(GrownAnimal animal) => OnScreen(animal.skeletonAnimation.WorldBounds.Centre).At(0);

    protected void AssertAllLive() => Assert.True(Watch.Complaint is null, Watch.Complaint);

    /// <summary>The creature lives on: it does something new, and nobody holds it.</summary>
    protected void AssertLives(GrownAnimal animal)
    {
        Wait(45);
        AssertAllLive();
        Assert.Equal(ANIMAL_BEHAVIOUR_STATE.AI, animal.behaviourState);
    }
}
