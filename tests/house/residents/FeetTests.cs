using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class FeetTests : HouseVisit
{
    [Fact]
    public void Nobody_glides_over_the_floor_while_its_feet_stop_or_turn()
    {
        const float Minutes = 10, Braking = 2.25f;
        string[] family = ["cat", "bunny", "owl", "dragon"];
        Own(6, [.. family.Select(static key => (key, AnimalStage.Adult))]);
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Enter();
        Dictionary<string, (TrackEntry? Shown, float Way, Vector3 Place)> feet = family.ToDictionary(
            static key => key, static _ => default((TrackEntry?, float, Vector3)));
        for (int frame = 0; frame < Minutes * 60 * 30; frame++)
        {
            World.Step(1f / 30);
            foreach (string key in family)
            {
                GrownAnimal animal = Creature(key);
                TrackEntry? shows = animal.skeletonAnimation.Skeleton.State.Current(0);
                Vector3 place = animal.Transform.Position;
                bool stands = shows?.AnimationName is { } name && (name.Contains("Stop0") || name.Contains("Turn0"));
                (TrackEntry? shown, float way, Vector3 last) = feet[key];
                way = stands && shown == shows ? way + Vector3.Distance(place, last) : 0;
                Assert.True(way < Braking, $"{key} has glided over {way} units in {shows?.AnimationName}.");
                feet[key] = (shows, way, place);
            }
        }
    }
}
