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

    static Vector3 PlaceOf(Component thing) =>
        thing.Get<Collider2D>()?.WorldBounds.Centre ?? thing.Owner.GetAllInChildren<Collider>()[0].WorldBounds.Centre;

    /// <summary>Where all that is drawn of it lies, and how it looks.</summary>
    static List<string> Look(SceneObject thing) =>
    [
        .. thing.GetAllInChildren<Renderer>().Select(static part => part switch
        {
            SpriteRenderer picture => $"{picture.WorldBounds} {picture.Sprite?.Name} {picture.Colour}",
            SkeletonRenderer figure => string.Concat(figure.Skeleton.Data.Bones.Select((_, bone) => figure.Skeleton.Place(bone))),
            _ => $"{part.WorldBounds}",
        }),
    ];
}
