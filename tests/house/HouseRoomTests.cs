using Mollips;
using Quillotar;

namespace Tests;

public sealed class HouseRoomTests : HouseVisit
{
    [Fact]
    public void Three_rooms_are_awake_and_lit_from_the_first_day_in_every_shape_of_window()
    {
        Enter();
        Assert.Equal(
            ["Nursery", "Kitchen", "LivingRoom Bedroom"],
            House.rooms.Where(static room => room.isActive).Select(static room => room.GetRoomKey()));
        foreach ((int width, int height) in new[] { (1600, 900), (1024, 768), (2560, 1080), (480, 270) })
        {
            Screen.Resize(width, height);
            Wait(0.1f);
            Bounds light = House.activeAreaConfiner.WorldBounds;
            Assert.Equal(-64, light.Min.X, 0.05f);
            Assert.Equal(0, light.Max.X, 0.5f);
            Assert.True(light.Min.Y <= Camera.Main!.View.Min.Y && light.Max.Y >= Camera.Main.View.Max.Y);
        }
    }

    [Fact]
    public void A_story_lights_the_room_that_it_plays_in_and_wakes_it_at_its_end()
    {
        Own(6);
        Enter();
        RoomData room = House.rooms.Find(static room => room.GetRoomKey() == "LivingRoom")!;
        room.roomUnlockData.activeAfterStorytime.name = "07 nap";
        StoryTimeManager.Instance!.Manager.storyTimeDict.Add(
            new("07 nap", new StoryTimeScriptableObject { hintPos = new Vector3(-62, 0, -6) }));
        BeginStory("07 nap");
        Wait(0.1f);
        Assert.False(room.isActive);
        Assert.Equal(-84, House.activeAreaConfiner.WorldBounds.Min.X, 0.05f);

        StoryTimeManager.Instance.EndStoryTime([]);
        Wait(0.1f);
        Assert.True(room.isActive);
        Assert.Equal(4, RoomUnlockManager.Instance!.RoomCount);
    }

    [Fact]
    public void Nothing_rolls_out_of_the_picture()
    {
        Own(4);
        Enter();
        Vector3 push = new(-6, 4, -6);
        DropStar(new Vector3(-55, 0, -6), push: push);
        DropStar(new Vector3(-118, 0, -6), push: push);
        Wait(6);
        Assert.All(
            House.collectibleRewards,
            static star => Assert.True(star.Transform.Position is { X: > -120, Z: > -8.3f }, $"{star.Transform.Position}"));
    }

    [Fact]
    public void What_a_story_pays_beside_the_last_wall_comes_from_this_side_of_it() => Assert.All(
        Enumerable.Range(0, 50),
        static _ => Assert.InRange(Floor.PlaceNear(new Vector3(23, 0, -5)).X, 18, 23));

    [Theory]
    [InlineData(-2.81f)]
    [InlineData(-2.8f)]
    [InlineData(-2)]
    [InlineData(1)]
    public void Whatever_is_thrown_has_a_way_to_fly(float height)
    {
        Vector3 speed = Floor.SpeedTowards(new Vector3(0, height, -7.7f), new Vector3(4, height, -7));
        Assert.True(speed.X is > 0 and < 25 && speed.Y > 0 && float.IsFinite(speed.Z), $"{speed}");
    }

    [Fact]
    public void The_game_is_complete_when_everybody_has_grown_and_everything_is_unpacked()
    {
        string[] creatures = [.. CreatureCatalogue.Make().animalDict.Select(static creature => creature.Key)];
        Own(6, [.. creatures.Select(static key => (key, AnimalManager.AnimalStage.Adult))]);
        foreach (HousePlan.Piece piece in HousePlan.Furniture[1..]) SavedData.SetString(piece.Tag + "_unlocked", "1");
        SavedData.DeleteKey("nursery_lamp_unlocked");
        SavedData.SetString("Story_Played", string.Join('|', StoryLibrary.Names.Select(static _ => 1)));
        Enter();
        House.CheckForCompletedGame();
        Assert.False(SavedData.HasKey("tracked Completed The Game"));
        ItemManager.Instance!.activeItemDict["nursery_lamp"].Owner.SetActive(true);
        House.CheckForCompletedGame();
        Assert.True(SavedData.HasKey("tracked Completed The Game") && SavedData.HasKey("tracked GA_Completed The Game Days"));
    }

    [Fact]
    public void In_the_full_house_a_way_leads_from_everywhere_to_everywhere()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        Enter();
        BabyGym gym = Scenes.Find<BabyGym>()!;
        WalkAgent cat = Creature("cat").Get<WalkAgent>()!;
        cat.Enabled = true;
        cat.Warp(new Vector3(Floor.FreeSpot.X, 0, Floor.FreeSpot.Y));
        WalkPath path = new();
        List<Vector3> islands = [];
        foreach (bool isMatClosed in (bool[])[false, true])
        {
            gym.interactionZoneObstacle.Enabled = isMatClosed;
            for (float x = HousePlan.Rooms[0].Left; x < HousePlan.Rooms[^1].Right; x += 0.4f)
            {
                for (float z = Floor.Front; z < Floor.Back; z += 0.2f)
                {
                    Vector3 place = new(x, Floor.HeightAt(z), z);
                    if (!Walking.Nearest(place, 0.05f, out Vector3 ground)) continue;
                    if (!cat.ComputePath(ground, path) || path.State != PathState.Complete) islands.Add(ground);
                }
            }
        }

        Assert.Empty(islands);
    }

    [Fact]
    public void An_egg_over_the_bed_shows_whom_the_player_can_have()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        PetsCollectionHint hint = House.petsCollectionHint!;
        Assert.Null(hint.eggSpriteRenderer.Sprite);
        CurrencyManager.Instance!.SetCurrency(Currencies.Token, 1);

        // Bunny and owl stand before it in the list, but their rooms are still closed.
        Assert.Equal(AnimalManager.Instance!.Data.GetValue("dragon").eggSprite, hint.eggSpriteRenderer.Sprite);
        Assert.Equal(House.nurseryBed!.Transform.Position + House.nurseryBed.bedSlots[0].positionOffset, hint.Transform.Position);

        // As all signs it is gone while a story plays, even when a star comes in meanwhile.
        HintManager.Instance!.HideAllHints();
        CurrencyManager.Instance.SetCurrency(Currencies.Token, 2);
        Assert.False(hint.child.Owner.IsActive || hint.boxCollider.Enabled);
        HintManager.Instance.ShowAllHints();
        Assert.True(hint.child.Owner.IsActive && hint.boxCollider.Enabled);

        // The real egg lies in the bed from now on: it is not there twice.
        AnimalManager.Instance.UnlockAnimal("dragon", AnimalManager.AnimalStage.Egg);
        Wait(0.1f);
        Assert.NotEqual(AnimalManager.Instance.Data.GetValue("dragon").eggSprite, hint.eggSpriteRenderer.Sprite);
    }

    [Fact]
    public void The_egg_over_the_bed_makes_way_for_a_kid_that_sleeps_there()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult), ("bunny", AnimalManager.AnimalStage.Kid));
        Enter();
        NurseryBed bed = House.nurseryBed!;
        GrownAnimal kid = Creature("bunny");
        kid.GetInterrupted(instant: true, null);
        kid.Transform.Position = bed.Transform.Position - new Vector3(5, 0, 0);
        bed.ActivateSleep(kid, null);
        Wait(0.1f);
        Assert.Equal(kid, bed.bedSlots[0].activeAnimal);
        Assert.Equal(bed.Transform.Position + bed.bedSlots[1].positionOffset, House.petsCollectionHint!.Transform.Position);
    }
}
