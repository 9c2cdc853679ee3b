namespace Mollips;

/// <summary>Builds the little scene at the door of the first minigame.</summary>
public static class TutorialTemplate
{
    public static Template Template { get; } = new("tutorial", () =>
    {
        SceneObject scenario = new("tutorial");
        scenario.Add(new TutorialAIS
        {
            emptyAction = scenario.Add<EmptyAction>(),
            tutorialDestination = new Vector3(-44.4f, 0, 1),
            doorReachSounds = Sounds.AllTakes("pet_chirp"),
        });
        return scenario;
    });
}
