namespace Mollips.Showroom;

/// <summary>Countdowns of all lengths over eggs. A button shortens them.</summary>
static class CountdownShowroom
{
    public static void Build()
    {
        Stage.Camera();
        new SceneObject("events").Add<EventSystem>();
        new SceneObject("timers").Add<TimerManager>();
        SceneObject canvas = Controls.Canvas();
        List<AnimalTimer> all = [];
        int[] seconds = [5, 75, 3725, 2400 * 3600];
        for (int i = 0; i < seconds.Length; i++)
        {
            SceneObject egg = new("egg");
            egg.Transform.Position = new Vector3((i * 4) - 6, -1.5f, 0);
            egg.Transform.LocalScale = new Vector3(0.12f);
            SkeletonRenderer skeleton = egg.Add(new SkeletonRenderer("egg", "eggs/cat egg"));
            skeleton.Skeleton.State.Set(0, "egg/idle01", loop: true);
            AnimalTimer timer = CountdownTemplate.ForAnimal(egg, 8, [default, new Vector3(0, 14, 0), default, default]);
            egg.Add(new Starter { Timer = timer, Seconds = seconds[i] });
            all.Add(timer);
        }

        Button sooner = Controls.PillButton(canvas, "Sooner", () =>
        {
            foreach (AnimalTimer timer in all)
            {
                if (timer.GetTimer() is { } running && !running.IsDone()) timer.SkipTimer(running.key, TimeSpan.FromSeconds(-20), out _);
            }
        });
        sooner.Owner.RectTransform.AnchoredPosition = new Vector2(0, -330);
    }

    sealed class Starter : Component
    {
        public required AnimalTimer Timer { get; init; }

        public required int Seconds { get; init; }

        protected override void Start()
        {
            string key = $"showroom {Seconds}";
            TimerManager.Instance!.AddTimer(key, TimeSpan.FromSeconds(Seconds), TimerAddRule.OverrideTime, out _);
            Timer.StartTimer(key, TimeSpan.FromSeconds(Seconds), out _);
        }
    }
}
