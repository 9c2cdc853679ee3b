namespace Mollips.Showroom;

/// <summary>The window of an egg that still sleeps.</summary>
static class EggWaitShowroom
{
    public static void Build()
    {
        Room.Build();
        Managers.Build();
        EggSkipUI window = EggSkipTemplate.Build(InterfaceTemplate.Build());
        new SceneObject("clock").Add(new Clock { Window = window });
    }

    sealed class Clock : Component
    {
        public required EggSkipUI Window { get; init; }

        protected override void Start()
        {
            Timer timer = TimerManager.Instance!.AddTimer("showroom", TimeSpan.FromMinutes(90), TimerAddRule.OverrideTime, out _);
            timer.StartTimer();
            Window.SetTimeText(Window.beforeFillBar, Window.beforeText, timer, 4000);
            Window.SetTimeText(Window.afterFillBar, Window.afterText, timer, 2800);
            Window.Open();
        }
    }
}
