using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>Surprises that turn up in the house.</summary>
public sealed class HiddenRewardsTests : HouseVisit
{
    const string ClosedAt = "HiddenRewardsAppCloseTime";

    static string[] Surprises =>
        [.. HouseManager.Instance!.GetCollectablesData().Where(static thing => thing.id is { Length: > 0 }).Select(static thing => thing.id)];

    [Fact]
    public void Who_is_at_home_finds_one_every_five_minutes_until_all_places_are_full()
    {
        Begin();
        Wait(290);
        Assert.Empty(Surprises);
        Wait(15);
        Assert.Single(Surprises);
        Wait(1510);
        Assert.Equal(["between the dishes", "on the bed's headboard", "on the mushroom"], Surprises.Order());
        Restart();
        Wait(310);
        Assert.Equal(3, Surprises.Length);
        foreach (CollectibleData thing in HouseManager.Instance!.GetCollectablesData().Where(static thing => thing.id is { Length: > 0 }))
        {
            Assert.Equal(Array.Find(HousePlan.HidingPlaces, place => place.Name == thing.id).Place, thing.position);
        }
    }

    [Theory]
    [InlineData(0.7, 0)]
    [InlineData(3, 1)]
    [InlineData(12, 2)]
    [InlineData(27, 3)]
    [InlineData(10080, 3)]
    [InlineData(-600, 0)]
    public void A_pause_and_a_closed_game_bring_more_the_longer_they_were(double minutes, int expected)
    {
        Begin();
        World.Pause(true);
        Time.SetWallClock(Time.UtcNow.AddMinutes(minutes));
        World.Pause(false);
        Wait(0.2f);
        Assert.Equal(expected, Surprises.Length);

        foreach (CollectibleReward star in House.collectibleRewards.ToArray()) star.CollectReward();
        World.Quit();
        DateTime later = Time.UtcNow.AddMinutes(minutes);
        World.Reset();
        Time.SetWallClock(later);
        StartStore();
        Enter();
        Assert.Equal(expected, Surprises.Length);
    }

    [Fact]
    public void Whoever_closes_the_game_at_its_title_finds_as_many_the_next_time()
    {
        Begin();
        World.Quit();
        DateTime later = Time.UtcNow.AddHours(8);
        World.Reset();
        StartStore();
        Time.SetWallClock(later);
        Scenes.Load("_StartScene");
        Wait(0.2f);
        Restart();
        Assert.Equal(3, Surprises.Length);
    }

    [Fact]
    public void A_computer_that_slept_with_the_house_open_brings_some_too()
    {
        Begin();
        Time.SetWallClock(Time.UtcNow.AddHours(8));
        Wait(0.2f);
        Assert.Equal(3, Surprises.Length);
    }

    /// <param name="before">Seconds at home since the last surprise.</param>
    /// <param name="next">Seconds at home until the next one.</param>
    [Theory]
    [InlineData(0, 3, 2, 300)]
    [InlineData(0, 1, 0, 240)]
    [InlineData(0, 5, 2, 300)]
    [InlineData(100, 1, 1, 300)]
    public void Who_comes_home_from_a_game_finds_more_the_longer_it_was(float before, float minutes, int expected, float next)
    {
        Begin();
        Wait(before);
        Scenes.Load("TestScene");
        Wait(0.1f);
        Time.SetWallClock(Time.UtcNow.AddMinutes(minutes));
        Enter();
        Assert.Equal(expected, Surprises.Length);
        Wait(next - 10);
        Assert.Equal(expected, Surprises.Length);
        Wait(20);
        Assert.Equal(expected + 1, Surprises.Length);
    }

    [Fact]
    public void The_stars_of_the_first_egg_come_again_although_a_surprise_lies_there()
    {
        SavedData.SetString("GroundCollectables", "0;star;1;(-14.150, 3.600, 0.500);False;on the bed's headboard;False;False");
        Own(1, ("cat", AnimalStage.Baby));
        Enter();
        Assert.Equal(4, House.collectibleRewards.Count);
    }

    [Fact]
    public void A_place_comes_with_its_piece_and_a_damaged_time_counts_for_nothing()
    {
        SavedData.SetString(ClosedAt, "yesterday; or so");
        Begin();
        Assert.Empty(Surprises);
        SavedData.SetString("living_room_bookshelf_unlocked", "1");
        Restart();
        HiddenRewardsManager.Instance!.SpawnAllAvailableRewards();
        Assert.Contains("on the bookshelf", Surprises);
        Assert.Equal(4, Surprises.Length);

        // Closed while they still slide in, they lie in their places the next day.
        Restart();
        Assert.All(House.collectibleRewards, static star => Assert.Equal(
            Array.Find(HousePlan.HidingPlaces, place => place.Name == star.data.id).Place, star.Transform.Position));

        // They lie on furniture: no shadow on the floor tells of them.
        Assert.Null(SceneObject.Find("pickup" + ShadowController.SHADOW_NAME_SUFFIX));
    }

    static void Begin()
    {
        SavedData.SetString("nursery_lamp_unlocked", "1");
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
    }
}
