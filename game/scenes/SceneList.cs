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
        Scenes.Register("Showroom/Playground", Playground.Build);
        Scenes.Register("Showroom/Nursery", NurseryShowroom.Build);
        Scenes.Register("Showroom/Kitchen", KitchenShowroom.Build);
        foreach (HousePlan.Room room in HousePlan.Rooms) Scenes.Register($"Showroom/Rooms/{room.Drawing}", () => RoomShowroom.Build(room));
        Scenes.Register("Showroom/Use", UseShowroom.Build);
        Scenes.Register("Showroom/Pickups", PickupShowroom.Build);
        Scenes.Register("Showroom/Walking", WalkShowroom.Build);
        Scenes.Register("Showroom/Creatures", CreatureShowroom.Build);
        Scenes.Register("Showroom/Animations", AnimationShowroom.Build);
        Scenes.Register("Showroom/Puppets", PuppetShowroom.Build);
        Scenes.Register("Showroom/Steps", StepShowroom.Build);
        Scenes.Register("Showroom/Jumps", JumpShowroom.Build);
        foreach (string kind in StripShowroom.Kinds) Scenes.Register($"Showroom/Strips/{kind}", () => StripShowroom.Build(kind));
        foreach (string thing in StripShowroom.Things) Scenes.Register($"Showroom/Strips/{thing}", () => StripShowroom.BuildThing(thing));
        Play("Showroom/Rehearsal", () => StoryShowroom.Build("showroom/rehearsal"));
        Scenes.Register("Showroom/Shaders", ShaderShowroom.Build);
        Scenes.Register("Showroom/Effects", EffectShowroom.Build);
        Scenes.Register("Showroom/Sounds", SoundShowroom.Build);
        Scenes.Register("Showroom/Fills", FillShowroom.Build);
        Scenes.Register("Showroom/Letters", LetterShowroom.Build);
        Scenes.Register("Showroom/Controls", ControlShowroom.Build);
        Scenes.Register("Showroom/ConsoleControls", ConsoleShowroom.Build);
        Scenes.Register("Showroom/Cameras", CameraShowroom.Build);
        Scenes.Register("Showroom/Windows", WindowShowroom.Build);
        Scenes.Register("Showroom/HouseButtons", HouseUIShowroom.Build);
        Scenes.Register("Showroom/EggWait", EggWaitShowroom.Build);
        Scenes.Register("Showroom/Payment", PaymentShowroom.Build);
        Scenes.Register("Showroom/Slots", SlotShowroom.Build);
        Scenes.Register("Showroom/RewardWheel", WheelShowroom.Build);
        Scenes.Register("Showroom/Hatching", HatchingShowroom.Build);
        Scenes.Register("Showroom/Hints", HintShowroom.Build);
        Play("Showroom/HatShelf", HatShelfShowroom.Build);
        Scenes.Register("Showroom/Countdowns", CountdownShowroom.Build);
        Scenes.Register("Showroom/Iris", IrisShowroom.Build);
        Scenes.Register("Showroom/Shows", ShowShowroom.Build);
        foreach ((string name, Func<string, Act> act) in Programme.Acts)
        {
            Scenes.Register($"Showroom/Shows/{name}", () => ShowShowroom.Build(act));
        }

        Play("Showroom/Podium", PodiumShowroom.Build);
        foreach (string side in HatShowroom.Sides) Scenes.Register($"Showroom/Hats/{side}", () => HatShowroom.Build(side));
    }

    /// <summary>A scene of the game: whichever is entered first, kit and managers are there before it.</summary>
    static void Play(string name, Action build) => Scenes.Register(name, () =>
    {
        KitObjects.Build();
        Managers.Build();
        build();
        new SceneObject("frame rate").Add<SceneFPSTracker>();
    });
}
