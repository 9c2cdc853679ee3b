using Mollips;

namespace Tests;

public sealed class CountdownTests : FreshKit
{
    readonly AnimalTimer bubble;

    public CountdownTests()
    {
        Time.SetWallClock(new DateTime(2026, 12, 22, 12, 0, 0, DateTimeKind.Utc));
        StartStore();
        new SceneObject("timers").Add<TimerManager>();
        bubble = CountdownTemplate.ForAnimal(new SceneObject("egg"), 1, [default, new Vector3(0, 2, 0), new Vector3(1, 0, 0), default]);
    }

    [Theory]
    [InlineData(3725, "01:02:05")]
    [InlineData(59, "00:59")]
    [InlineData(360000, "100:00:00")]
    public void The_clock_shows_hours_only_when_there_are_any(int seconds, string clock)
    {
        bubble.StartTimer("egg", TimeSpan.FromSeconds(seconds), out _);
        bubble.UpdateText();
        Assert.Equal("<mspace=0.6em>" + clock, bubble.text.Value);
    }

    [Fact]
    public void It_pops_in_fills_its_bar_and_goes_when_the_time_is_up()
    {
        Assert.Equal(new Vector3(0, 2, 0), bubble.Transform.LocalPosition);
        bubble.StartTimer("egg", TimeSpan.FromSeconds(10), out _);
        Wait(5.5f);
        Assert.Equal(Vector3.One, bubble.Transform.LocalScale);
        Assert.Equal(0.5f, bubble.mask.LocalScale.X, 0.01f);
        Wait(6);
        Assert.False(bubble.isShowing);
        Assert.Equal(Vector3.Zero, bubble.Transform.LocalScale);
    }

    [Fact]
    public void Shortening_the_time_is_shown_before_the_clock_goes_on()
    {
        bubble.StartTimer("egg", TimeSpan.FromMinutes(30), out _);
        Wait(1.1f);
        bubble.SkipTimer("egg", TimeSpan.FromMinutes(-20), out bool wasCompleted);
        Wait(0.9f);
        Assert.False(wasCompleted);
        Assert.True(bubble.animating);
        Assert.Equal("<mspace=0.6em>29:59", bubble.text.Value);
        Wait(0.3f);
        Assert.Equal("<mspace=0.6em>09:58", bubble.text.Value);
        Wait(2);
        Assert.False(bubble.animating);
        Assert.Equal(Vector3.One, bubble.Transform.LocalScale);
    }

    [Fact]
    public void A_bubble_hidden_in_the_middle_of_it_still_works_afterwards()
    {
        bubble.StartTimer("egg", TimeSpan.FromMinutes(30), out _);
        bubble.SkipTimer("egg", TimeSpan.FromMinutes(-1), out _);
        Wait(1.5f);
        bubble.Owner.SetActive(false);
        Wait(1);
        bubble.Owner.SetActive(true);
        Wait(1);
        Assert.Equal("<mspace=0.6em>28:57", bubble.text.Value);
    }
}
