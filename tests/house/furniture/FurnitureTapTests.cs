using Mollips;
using Quillotar;

namespace Tests;

/// <summary>A child alone in a house where everything is out of its box.</summary>
public sealed class FurnitureTapTests : HouseVisit
{
    public FurnitureTapTests()
    {
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Own(6);
        Enter();
    }

    static IEnumerable<SceneObject> Furniture => HousePlan.Furniture.Select(static piece => SceneObject.Find(piece.Drawing)!);

    [Fact]
    public void Wherever_one_looks_there_is_something_to_touch()
    {
        const float HalfView = 8, Buttons = 100;
        Vector3[] places =
        [
            .. HousePlan.Doors.Select(static door => SceneObject.Find(door.Drawing)!).Concat(Furniture)
                .SelectMany(static thing => thing.GetAllInChildren<IClickable>()).Select(static thing => PlaceOf((Component)thing)),
        ];
        for (float x = HousePlan.Rooms[0].Left + HalfView; x <= HousePlan.Rooms[^1].Right - HalfView; x += 2)
        {
            LookAt(x);
            Assert.True(Array.Exists(places, static place => OnScreen(place).X is > Buttons and < 1600 - Buttons), $"Nothing at {x}");
        }
    }

    [Fact]
    public void Everything_that_takes_a_finger_answers_it_at_once_each_time_and_in_its_own_way()
    {
        Dictionary<string, Type> voices = [];
        foreach (SceneObject item in Furniture)
        {
            foreach (IClickable thing in item.GetAllInChildren<IClickable>())
            {
                // Bottles answer for their machine.
                if (thing is BabyFoodMachineClickable) continue;
                LookAt(item.Transform.Position.X);
                for (int tap = 0; tap < 3; tap++)
                {
                    Vector2 finger = OnScreen(PlaceOf((Component)thing));
                    Input.Began(1, finger);
                    World.Step(Frame);
                    List<string> before = Look(item);
                    Input.Ended(1, finger);
                    Wait(0.1f);
                    Assert.False(before.SequenceEqual(Look(item)), $"{thing.GetType().Name} of {item.Name} ignores tap {tap + 1}");
                    foreach (SoundObject sound in item.GetAllInChildren<SoundObject>())
                    {
                        string voice = sound.source.Clip!.Name.TrimEnd('_', '1', '2', '3', '4', '5');
                        voices.TryAdd(voice, thing.GetType());
                        Assert.True(voices[voice] == thing.GetType(), $"{thing.GetType().Name} sounds like {voices[voice].Name}: {voice}");
                    }

                    Wait(5);
                }
            }
        }

        Assert.Empty(Errors);
    }

    [Fact]
    public void Wherever_a_finger_taps_something_is_heard_at_once()
    {
        const int Step = 110, Margin = 130;
        List<Vector2> silent = [];
        for (float x = HousePlan.Rooms[0].Left + 8; x < HousePlan.Rooms[^1].Right; x += 16)
        {
            LookAt(x);
            for (int column = Margin; column < 1600 - Margin; column += Step)
            {
                for (int row = Margin; row < 900 - Margin; row += Step)
                {
                    Vector2 finger = new(column, row);
                    if (IsOnDoor(finger) || IsHeard(finger)) continue;

                    // It may still be busy with the tap beside this one.
                    Wait(5);
                    if (!IsHeard(finger)) silent.Add(Camera.Main!.FromScreen(finger.At(0)).XY());
                }
            }
        }

        Assert.Empty(silent);
        Assert.Empty(Errors);

        static bool IsOnDoor(Vector2 finger) => HousePlan.Doors.Any(
            door => SceneObject.Find(door.Drawing)!.GetAllInChildren<Renderer>().Any(part => Covers(part.WorldBounds, finger)));

        static bool Covers(Bounds bounds, Vector2 finger) =>
            Rect.Between(OnScreen(bounds.Min), OnScreen(bounds.Max)).Contains(finger);
    }

    [Fact]
    public void A_story_answers_fingers_too()
    {
        BeginStory("1 Star");
        Wait(2);
        Assert.True(IsHeard(new Vector2(800, 450)));
    }

    [Fact]
    public void A_machine_at_work_answers_as_the_floor_does()
    {
        BabyFoodMachine machine = House.babyFoodMachine!;
        House.SpawnAnimal("cat", AnimalManager.AnimalStage.Adult, machine.Transform.Position);
        machine.SetAnimalIntoMachine("cat");
        LookAt(machine.Transform.Position.X);
        Transform echoes = TouchEcho.Instance!.Transform;
        int before = echoes.ChildCount;
        Tap(OnScreen(machine.Transform.Position + new Vector3(1.2f, 0.6f, 0)));
        Assert.Equal(before + 1, echoes.ChildCount);

        // Two fingertips are one touch.
        TapBoth(new Vector2(700, 60), new Vector2(740, 60));
        Assert.Equal(before + 2, echoes.ChildCount);
    }

    /// <summary>Taps and listens. What has opened is closed again.</summary>
    static bool IsHeard(Vector2 finger)
    {
        bool isHeard = false;
        Mixer.Played += Hear;
        Tap(finger);
        Wait(0.1f);
        Mixer.Played -= Hear;
        ItemPurchasePopUp.Instance!.Close();
        Wait(0.3f);
        return isHeard;

        void Hear(Clip clip) => isHeard = true;
    }

    static Vector3 PlaceOf(Component thing) =>
        thing.Get<Collider2D>()?.WorldBounds.Centre ?? thing.Owner.GetAllInChildren<Collider>()[0].WorldBounds.Centre;

    /// <summary>Where all that is drawn of it lies, and how it looks.</summary>
    static List<string> Look(SceneObject thing) =>
    [
        .. thing.GetAllInChildren<Renderer>().Select(static part => part switch
        {
            SpriteRenderer picture => $"{picture.WorldBounds} {picture.Sprite?.Name} {picture.Colour}",
            SkeletonRenderer figure =>
                figure.WorldBounds + string.Concat(figure.Skeleton.Data.Bones.Select((_, bone) => figure.Skeleton.Place(bone))),
            _ => $"{part.WorldBounds}",
        }),
    ];
}
