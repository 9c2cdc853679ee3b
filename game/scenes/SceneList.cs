using Mollips.ConstructorMinigame;
using Mollips.Drawing;
using Mollips.Golf;
using Mollips.HatDecoration;
using Mollips.JumperV3;
using Mollips.PetsRacing;
using Mollips.Showroom;
using Mollips.Shows;
using Quillotar;

namespace Mollips;

/// <summary>Every scene of the game under its name. The first lines have fixed places: code loads them by number.</summary>
public static class SceneList
{
    public static void Register()
    {
        Order.Fill();
        Scenes.Clear();
        Scenes.Register("Quillotar_Intro", IntroScene.Build);
        Play("_StartScene", StartScene.Build);
        Play("House", HouseScene.Build);
        Play("JumperV3", static () =>
        {
            JumperScene.Build();
            new SceneObject("tutorial").Add<TutorialManager>();
        });
        Play("Golf", GolfScene.Build);
        Play("PetsRacing", PetsRacingScene.Build);
        Play("Drawing", DrawingScene.Build);
        Play("HatDecoration", HatDecorationScene.Build);
        Play("Constructor", ConstructorScene.Build);
        Play("LevelEditor", LevelEditorScene.Build);
        Play("TestScene", TestScene.Build);
        Play("TestSceneCopy", TestScene.Build);

        // Any story by itself, in the house.
        foreach (string story in StoryLibrary.Names) Play($"Stories/{story}", () => StoryShowroom.Build(story));

        // The showroom: small scenes in which each thing can be tried by itself. "Play" is for what needs managers.
        Try("Showroom/Playground", Playground.Build);
        Try("Showroom/Nursery", NurseryShowroom.Build);
        Try("Showroom/Kitchen", KitchenShowroom.Build);
        foreach (HousePlan.Room room in HousePlan.Rooms) Try($"Showroom/Rooms/{room.Drawing}", () => RoomShowroom.Build(room));
        Try("Showroom/Use", UseShowroom.Build);
        Try("Showroom/Pickups", PickupShowroom.Build);
        Try("Showroom/Walking", WalkShowroom.Build);
        Try("Showroom/Creatures", CreatureShowroom.Build);
        Try("Showroom/Animations", AnimationShowroom.Build);
        Try("Showroom/Puppets", PuppetShowroom.Build);
        Try("Showroom/Steps", StepShowroom.Build);
        Try("Showroom/Jumps", JumpShowroom.Build);
        foreach (string kind in StripShowroom.Kinds) Try($"Showroom/Strips/{kind}", () => StripShowroom.Build(kind));
        foreach (string thing in StripShowroom.Things) Try($"Showroom/Strips/{thing}", () => StripShowroom.BuildThing(thing));
        Play("Showroom/Rehearsal", () => StoryShowroom.Build("showroom/rehearsal"));
        Try("Showroom/Shaders", ShaderShowroom.Build);
        Try("Showroom/Effects", EffectShowroom.Build);
        Try("Showroom/Sounds", SoundShowroom.Build);
        Try("Showroom/Fills", FillShowroom.Build);
        Try("Showroom/Letters", LetterShowroom.Build);
        Try("Showroom/Controls", ControlShowroom.Build);
        Try("Showroom/ConsoleControls", ConsoleShowroom.Build);
        Try("Showroom/Cameras", CameraShowroom.Build);
        Try("Showroom/Windows", WindowShowroom.Build);
        Try("Showroom/HouseButtons", HouseUIShowroom.Build);
        Try("Showroom/EggWait", EggWaitShowroom.Build);
        Try("Showroom/Payment", PaymentShowroom.Build);
        Try("Showroom/Slots", SlotShowroom.Build);
        Try("Showroom/RewardWheel", WheelShowroom.Build);
        Try("Showroom/Hatching", HatchingShowroom.Build);
        Try("Showroom/Hints", HintShowroom.Build);
        Play("Showroom/HatShelf", HatShelfShowroom.Build);
        Try("Showroom/Countdowns", CountdownShowroom.Build);
        Try("Showroom/Iris", IrisShowroom.Build);
        Try("Showroom/Shows", ShowShowroom.Build);
        foreach ((string name, Func<string, Act> act) in Programme.Acts)
        {
            Try($"Showroom/Shows/{name}", () => ShowShowroom.Build(act));
        }

        Play("Showroom/Podium", PodiumShowroom.Build);
        foreach (string side in HatShowroom.Sides) Try($"Showroom/Hats/{side}", () => HatShowroom.Build(side));
    }

    /// <summary>A scene of the game: whichever is entered first, kit and managers are there before it.</summary>
    static void Play(string name, Action build) => Scenes.Register(name, () =>
    {
        KitObjects.Build();
        Managers.Build();
        build();
        new SceneObject("frame rate").Add<SceneFPSTracker>();
    });

    /// <summary>A scene that has saved data, and brings itself whatever else it needs.</summary>
    static void Try(string name, Action build) => Scenes.Register(name, () =>
    {
        SavedData.Init();
        build();
    });
}
