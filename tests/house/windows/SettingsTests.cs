using Mollips;
using Quillotar;

namespace Tests;

public sealed class SettingsTests : HouseVisit
{
    [Fact]
    public void Music_at_the_lower_end_is_off_and_comes_back_with_the_slider()
    {
        Own(tutorialStage: 4);
        Enter();
        HouseUI house = HouseUI.Instance!;
        house.settingsButton.Get<Button>()!.Clicked!();
        Wait(1);
        Assert.True(house.backToStartButton.IsActive);
        Slider music = Scenes.Find<SettingsTabUI>()!.MusicSlider;
        music.Value = 0;
        Assert.False(GameManager.Instance!.GetSettingState(Setting.Music));
        music.Value = 0.4f;
        Assert.True(GameManager.Instance.GetSettingState(Setting.Music));
        Assert.Equal(0.4, SavedData.GetDouble("Music_Level"), 0.001);

        Scenes.Find<SettingsPopUpUI>()!.Close();
        Wait(1);
        Assert.False(house.backToStartButton.IsActive);
    }

    [Fact]
    public void The_second_page_names_the_libraries_that_lie_beside_the_program()
    {
        Own(tutorialStage: 4);
        Enter();
        HouseUI.Instance!.settingsButton.Get<Button>()!.Clicked!();
        Wait(1);
        SettingsPopUpUI settings = Scenes.Find<SettingsPopUpUI>()!;
        Tap(OnScreen(settings.tabButtons[1].Transform.Position));
        Assert.Equal([false, true], settings.tabs.Select(static page => page.IsActive));
        string[] lines = [.. settings.tabs[1].GetAllInChildren<CreditLine>().Select(static line => $"{line.nameText.Value}: {line.roleText.Value}")];
        Assert.Contains("Aether.Physics2D: MS-PL", lines);
        Assert.Contains("Silk.NET.OpenGL: MIT", lines);
    }

    [Theory]
    [InlineData(3725, "01:02:05", 0.483f)]
    [InlineData(59, "00:59", 0.992f)]
    [InlineData(-30, "00:00", 1)]
    public void The_time_of_an_egg_is_written_short(long seconds, string written, float passed)
    {
        Own(tutorialStage: 4);
        Enter();
        EggSkipUI window = Scenes.Find<EggSkipUI>()!;
        Mollips.Timer timer = TimerManager.Instance!.AddTimer("egg", TimeSpan.FromHours(2), TimerAddRule.OverrideTime, out _);
        timer.StartTimer();
        window.SetTimeText(window.beforeFillBar, window.beforeText, timer, seconds);
        Assert.Equal("<mspace=0.6em>" + written, window.beforeText.Value);
        Assert.Equal(passed, window.beforeFillBar.LocalScale.X, 0.001f);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1)]
    public void The_window_of_an_egg_goes_when_the_egg_is_due(float later)
    {
        Own(tutorialStage: 6, ("cat", AnimalManager.AnimalStage.Adult), ("dragon", AnimalManager.AnimalStage.Egg));
        Enter();
        Egg egg = House.GetAnimalObject("dragon")!.Get<Egg>()!;
        EggSkipUI window = Scenes.Find<EggSkipUI>()!;
        window.Init(egg);
        window.Open();
        Wait(later);
        egg.SkipTimer(TimeSpan.FromDays(-1));
        Wait(2);
        Assert.False(window.isOpen || window.isMoving);
    }
}
