using Mollips;
using Quillotar;

namespace Tests;

/// <summary>A child alone in a house where everything is out of its box.</summary>
public sealed class FurnitureTapTests : HouseVisit
{
    [Fact]
    public void Everything_that_takes_a_finger_answers_it_at_once_each_time_and_in_its_own_way()
    {
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Own(6);
        Enter();
        Dictionary<string, Type> voices = [];
        foreach (SceneObject item in HousePlan.Furniture.Select(static piece => SceneObject.Find(piece.Drawing)!))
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
