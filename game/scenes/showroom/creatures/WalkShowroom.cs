namespace Mollips.Showroom;

/// <summary>Six creatures walk about, round the furniture and round each other.</summary>
static class WalkShowroom
{
    static readonly string[] skins = ["animals/cat", "birds/owl", "animals/bunny", "animals/cat baby", "animals/dragon", "birds/owl baby"];

    public static void Build()
    {
        Room.Build();
        new SceneObject("ground").Add(new WalkArea
        {
            Outline =
            [
                new(-Room.HalfWidth, Room.Front), new(Room.HalfWidth, Room.Front),
                new(Room.HalfWidth, Room.Back), new(-Room.HalfWidth, Room.Back),
            ],
            Slope = Floor.Slope,
        });
        Furnish("house/furniture/armchair", new(-3.5f, -2), 1.8f, 0.7f);
        Furnish("house/furniture/plant", new(3, -0.5f), 0.9f, 0.5f);
        Furnish("house/furniture/table", new(4.2f, -5), 1.7f, 0.6f);
        for (int i = 0; i < skins.Length; i++)
        {
            float size = skins[i].EndsWith("baby") ? 0.7f : 1;
            SceneObject creature = Figure.Stand(skins[i], (i * 2.4f) - 6, -6.5f + (i % 2 * 3), size);
            creature.Layer = GameLayers.Animal;
            creature.Add(new WalkAgent { AvoidancePriority = 50 + i });
            creature.Add(new Stroller { size = size });
        }
    }

    static void Furnish(string path, Vector2 place, float halfWidth, float halfDepth) =>
        DrawnPiece.OnFloor(path, place.X, place.Y).Add(new WalkObstacle
        {
            Outline = [new(-halfWidth, -halfDepth), new(halfWidth, -halfDepth), new(halfWidth, halfDepth), new(-halfWidth, halfDepth)],
        });

    /// <summary>Walks somewhere, has a look round, and walks on.</summary>
    sealed class Stroller : Component
    {
        /// <summary>What the walk and the run are drawn for, in units per second.</summary>
        const float WalkSpeed = 3, RunSpeed = 7, RunsFrom = 4;

        public required float size;

        readonly WalkPath path = new();
        WalkAgent? agent;
        SkeletonRenderer? figure;
        string shown = "", side = "Right";

        protected override void Start()
        {
            agent = Get<WalkAgent>();
            figure = Get<SkeletonRenderer>();
            Run(Stroll());
        }

        IEnumerator<Wait> Stroll()
        {
            while (true)
            {
                Show(Chance.Range(0, 2) == 0 ? "idle/bodyFrontIdle01" : "idle/bodyFrontIdle03", 1);
                yield return Wait.Seconds(Chance.Range(0.5f, 3f));
                Vector3 target = Room.At(Chance.Range(-Room.HalfWidth, Room.HalfWidth), Chance.Range(Room.Front, Room.Back));
                if (!agent!.ComputePath(target, path) || !agent.Take(path)) continue;
                agent.Speed = Chance.Range(0, 4) == 0 ? 5 : Chance.Range(2f, 3f);
                while (agent.RemainingDistance > agent.StoppingDistance)
                {
                    yield return Wait.NextFrame;
                    ShowWalk(agent.Velocity);
                }

                agent.ResetPath();
            }
        }

        void ShowWalk(Vector3 velocity)
        {
            float speed = velocity.Length();
            bool runs = speed > RunsFrom;
            if (MathF.Abs(velocity.X) > 0.3f) side = velocity.X < 0 ? "Left" : "Right";
            Show($"movement/body{side}{(runs ? "Run01" : "Walk01")}", speed / (runs ? RunSpeed : WalkSpeed) / size);
        }

        void Show(string animation, float pace)
        {
            AnimationState state = figure!.Skeleton.State;
            if (shown != animation) state.Set(0, shown = animation, loop: true);
            state.Current(0)!.TimeScale = pace;
        }
    }
}
