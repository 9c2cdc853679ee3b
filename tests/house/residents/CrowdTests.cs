using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class CrowdTests : HouseVisit
{
    [Fact]
    public void Twelve_who_have_no_places_yet_stand_apart_from_the_first_moment()
    {
        string[] family = [.. CreatureCatalogue.Make().animalDict.Select(static creature => creature.Key)];
        Own(6, [.. family.Select(static (key, i) => (key, i % 4 == 3 ? AnimalStage.Kid : AnimalStage.Adult))]);
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Scenes.Load("House");
        World.Step(1f / 30);
        Vector3[] places = [.. family.Select(static key => Creature(key).Transform.Position)];
        for (int i = 0; i < places.Length; i++)
        {
            float nearest = places.Where((_, k) => k != i).Min(other => Vector3.Distance(other, places[i]));
            Assert.True(nearest > 1.3f, $"{family[i]} stands {nearest} beside somebody at {places[i]}.");
        }
    }

    [Fact]
    public void Whoever_has_used_something_does_not_rest_where_the_next_one_wants_to_stand()
    {
        Own(6, ("cat", AnimalStage.Adult));
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Enter();
        GrownAnimal cat = Creature("cat");
        SceneObject? used = null;
        Vector3 place = default;
        int rests = 0;
        for (int i = 0; i < 30 * 60 * 10; i++)
        {
            Step();
            if (cat.interactingItem is { } item) (used, place) = (item.Owner, cat.Transform.Position);
            else if (used is not null && cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Moving) used = null;
            else if (used is not null && cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Idle && cat.Transform.Position == place) rests++;
        }

        Assert.Equal(0, rests);
    }

    [Fact]
    public void Six_who_rest_hide_neither_each_other_nor_the_bottles()
    {
        const int Minutes = 10;
        string[] family = ["cat", "bunny", "owl", "dragon", "dog", "fox"];
        Own(6, [.. family.Select(static (key, i) => (key, i < 4 ? AnimalStage.Adult : AnimalStage.Kid))]);
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Enter();
        Transform bottles = Scenes.Find<BabyFoodMachineClickable>()!.Transform;
        int covered = 0, bottlesHidden = 0;
        for (int second = 0; second < 60 * Minutes; second++)
        {
            Wait(1);
            Vector3[] resting =
            [
                .. family.Select(Creature).Where(static animal => animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Idle)
                    .Select(static animal => animal.Transform.Position),
            ];
            if (resting.Any(front => resting.Any(back => front.Z < back.Z && IsBefore(front, back, 1.2f, 1.2f)))) covered++;
            if (resting.Any(front => front.Z < bottles.Position.Z && IsBefore(front, bottles.Position, 1, 2))) bottlesHidden++;
        }

        Assert.InRange(covered, 0, 60 * Minutes / 100);
        Assert.InRange(bottlesHidden, 0, 60 * Minutes / 100);

        static bool IsBefore(Vector3 front, Vector3 back, float aside, float above) =>
            MathF.Abs(front.X - back.X) < aside && back.Y - front.Y < above;
    }
}
