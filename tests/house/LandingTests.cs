using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class LandingTests : HouseVisit
{
    [Fact]
    public void Letters_stars_and_signs_lie_side_by_side_in_view_however_they_come()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        StorytimeHint sign = HintManager.Instance!.GetStoryHint("1 Star")!;
        Vector3 place = sign.GetPosition();
        LookAt(place.X + 3);
        StickerBox letter = ItemManager.Instance!.SpawnStickerBox(place with { Z = -5 }, UnlockRequirement.Animal, "cat")!;
        letter.StartDropAnimation();
        for (int star = 0; star < 3; star++) DropStar(place with { Y = 1, Z = -5.5f }, push: Vector3.Zero);
        EggBox pot = ItemManager.Instance.activeEggBoxList.MinBy(box => MathF.Abs(box.Transform.Position.X - place.X))!;
        DropStar(pot.Transform.Position with { Z = -6.6f }, push: Vector3.Zero);
        Wait(6);

        // The story can't be played for a moment: its sign comes back to a floor that is full.
        HintManager.Instance.RenewStoryHint("1 Star");
        Wait(1.5f);
        sign = HintManager.Instance.GetStoryHint("1 Star")!;
        Bounds[] drawn =
        [
            letter.spriteRenderer!.WorldBounds, pot.lockGraphic!.WorldBounds, sign.Owner.GetInChildren<SpriteRenderer>()!.WorldBounds,
            .. House.collectibleRewards.Select(static star => star.spriteRenderer.WorldBounds),
        ];
        Assert.Equal(7, drawn.Length);
        for (int one = 0; one < drawn.Length; one++)
        {
            Assert.InRange(OnScreen(drawn[one].Centre).X, 0, Screen.Width);
            for (int other = 0; other < one; other++) Assert.False(Cover(drawn[one], drawn[other]), $"{drawn[one]} {drawn[other]}");
        }
    }

    [Fact]
    public void A_new_sign_does_not_hide_a_letter_from_the_last_visit()
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString("Story_Played", "1");
        SavedData.SetString("ActiveStickerBoxData", "1;-27.4;0;-5.8");
        Enter();
        Wait(1.5f);
        Bounds sign = HintManager.Instance!.GetStoryHint("2 Hiccup")!.Owner.GetInChildren<SpriteRenderer>()!.WorldBounds;
        Assert.False(Cover(sign, ItemManager.Instance!.activeStickerBoxList[0].spriteRenderer!.WorldBounds));
    }

    [Theory]
    [InlineData("", -1)]
    [InlineData("1|1|1|1|1|1|1|1", -1)]
    [InlineData("1|1|1|1|1|1|1|1", 1)]
    public void What_lands_out_of_sight_lies_where_the_house_is_open_and_a_finger_reaches_it(string played, int side)
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString("Story_Played", played);
        Enter();
        Bounds open = House.activeAreaConfiner.WorldBounds;
        float end = side < 0 ? open.Min.X : open.Max.X;
        for (int star = 0; star < 4; star++) DropStar(new Vector3(end - (side * 0.5f), 1, -5), push: new Vector3(side, 0, 0));
        Wait(6);
        LookAt(end);
        foreach (CollectibleReward star in House.collectibleRewards.ToArray())
        {
            Bounds drawn = star.spriteRenderer.WorldBounds;
            Assert.True(drawn.Min.X >= open.Min.X && drawn.Max.X <= open.Max.X, $"{drawn} {open}");
            Tap(OnScreen(drawn.Centre));
        }

        Assert.Empty(House.collectibleRewards);
    }

    [Theory]
    [InlineData("bath")]
    [InlineData("ball-pit")]
    [InlineData("massage-chair")]
    public void Whoever_is_put_into_furniture_is_heard_to_land(string piece)
    {
        foreach (HousePlan.Piece each in HousePlan.Furniture) SavedData.SetString(each.Tag + "_unlocked", "1");
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        ItemBase item = SceneObject.Find(piece)!.Get<ItemBase>()!;
        LookAt(item.Transform.Position.X);
        bool isHeard = false;
        void Hear(Clip clip) => isHeard |= clip.Name.StartsWith("land_drop", StringComparison.Ordinal);
        Mixer.Played += Hear;
        Adult cat = Drop("cat", onto: item.Transform.Position + new Vector3(0, 1, 0));
        Mixer.Played -= Hear;
        Assert.Equal(item, cat.interactingItem);
        Assert.True(isHeard);
    }

    [Fact]
    public void A_sign_stands_in_the_room_that_has_just_opened()
    {
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Adult));
        SavedData.SetString("Story_Played", "1|1|1");
        Enter();
        BeginStory("4 Blanket");
        StoryTimeManager.Instance!.EndStoryTime([]);
        float planned = StoryTimeManager.Instance.Manager.GetStoryTime("5 Flower")!.hintPos.X;
        Assert.Equal(planned, HintManager.Instance!.GetStoryHint("5 Flower")!.GetPosition().X);
    }

    static bool Cover(Bounds one, Bounds other) =>
        Rect.Between(one.Min.XY(), one.Max.XY()).Overlaps(Rect.Between(other.Min.XY(), other.Max.XY()));
}
