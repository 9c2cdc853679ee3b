using Mollips;
using Mollips.Showroom;
using Stage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

public sealed class FoodTests : FreshKit
{
    public FoodTests()
    {
        StartStore();
        Scenes.Register("food test", Playground.BuildHouse);
        Scenes.Load("food test");
        Wait(0.5f);
    }

    [Theory]
    [InlineData("apple", 90, true)]
    [InlineData("apple", 91, false)]
    [InlineData(Food.MILK_FOOD_KEY, 10, false)]
    public void An_adult_eats_what_it_is_given_when_it_is_hungry_and_likes_it(string kind, int hunger, bool eats)
    {
        GrownAnimal cat = Playground.AddCreature("cat", "animals/cat", Stage.Adult, -46, -3);
        cat.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        cat.IdleInPlace(loop: true, idlingDuration: 60, null);
        Wait(0.2f);
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, hunger);
        Food food = Lay(kind, -42, -5);
        Carry(food, cat.Transform.Position + new Vector3(0, 1, 0));
        Wait(8);
        Assert.Equal(eats, food == null);
        Assert.Equal(eats, cat.GetNeedValue(ANIMAL_NEEDS.HUNGER) > 91);
    }

    [Fact]
    public void A_food_that_is_let_go_in_mid_air_falls_to_the_floor_and_is_there_again_on_the_next_visit()
    {
        Food food = Lay("apple", -42, -5);
        Carry(food, new Vector3(-46, 3, 0));
        Wait(2);
        Vector3 place = food.Transform.Position;
        Assert.Equal(Floor.HeightAt(place.Z), place.Y, 2);
        Assert.InRange(place.X, -47, -45);
        Assert.Contains(
            HouseManager.Instance!.GetCollectablesData(), data => data.key == "apple" && MathF.Abs(data.position.X - place.X) < 0.1f);
    }

    [Fact]
    public void A_creature_that_is_hungry_waits_for_the_hand_that_brings_food()
    {
        GrownAnimal cat = Playground.AddCreature("cat", "animals/cat", Stage.Adult, -46, -3);
        Food food = Lay("apple", -42, -5);
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 50);
        Finger.Carry(OnScreen(food.Transform.Position + new Vector3(0, 0.3f, 0)), OnScreen(cat.Transform.Position + new Vector3(1.5f, 1, 0)));
        Wait(0.5f);
        Vector3 place = cat.Transform.Position;
        Wait(20);
        Assert.Equal(place, cat.Transform.Position);
        Assert.StartsWith("needs/", cat.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)!.AnimationName, StringComparison.Ordinal);
    }

    [Fact]
    public void Food_in_the_hand_is_seen_before_a_wish_and_does_not_leap_in_depth_there()
    {
        GrownAnimal cat = Playground.AddCreature("cat", "animals/cat", Stage.Adult, -46, -3);
        cat.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        cat.IdleInPlace(loop: true, idlingDuration: 60, null);
        DialogBubble wish = cat.dialogController!.bubble!;
        Food food = Lay("apple", -42, -5);
        Wait(0.2f);
        Finger.Carry(OnScreen(food.Transform.Position + new Vector3(0, 0.3f, 0)), OnScreen(wish.Transform.Position + new Vector3(0, 0.7f, 0)));
        Wait(0.5f);
        float depth = food.Transform.Position.Z;
        cat.ShowBubble(Emoticons.Food, 60, null);
        Wait(0.5f);
        Assert.Equal(depth, food.Transform.Position.Z);
        Assert.True(food.spriteRenderer.SortingOrder > wish.image.SortingOrder);
    }

    [Fact]
    public void A_creature_that_is_hungry_finds_food_by_itself()
    {
        GrownAnimal cat = Playground.AddCreature("cat", "animals/cat", Stage.Adult, -46, -3);
        Food food = Lay("cheese", -41, -5);
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        Wait(30);
        Assert.True(food == null);
        Assert.InRange(cat.GetNeedValue(ANIMAL_NEEDS.HUNGER), 50, 100);
    }

    static Food Lay(string kind, float x, float z)
    {
        CollectibleData data = new() { type = CollectibleType.Food, key = kind, amount = 1, position = new Vector3(x, 0, z) };
        HouseManager.Instance!.GetCollectablesData().Add(data);
        return HouseController.Instance!.SpawnFood(data);
    }

    /// <summary>Drags it with a finger, and lets it go over a point of the house.</summary>
    static void Carry(Food food, Vector3 to)
    {
        Vector2 end = OnScreen(to) - new Vector2(0, 45);
        Finger.Carry(OnScreen(food.Transform.Position + new Vector3(0, 0.3f, 0)), end);
        Wait(0.4f);
        Input.Ended(1, end);
        Wait(0.1f);
    }
}
