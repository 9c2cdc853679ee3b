namespace Engine;

/// <summary>Moves things softly from where they are to where they shall be.</summary>
public static class Tween
{
    static readonly TweenProperty position = new(
        static target => new Vector4(At(target).Position, 0),
        static (target, v) => At(target).Position = new Vector3(v.X, v.Y, v.Z));

    static readonly TweenProperty localPosition = new(
        static target => new Vector4(At(target).LocalPosition, 0),
        static (target, v) => At(target).LocalPosition = new Vector3(v.X, v.Y, v.Z));

    static readonly TweenProperty x = new(
        static target => new Vector4(At(target).Position.X),
        static (target, v) => At(target).Position = At(target).Position with { X = v.X });

    static readonly TweenProperty localX = new(
        static target => new Vector4(At(target).LocalPosition.X),
        static (target, v) => At(target).LocalPosition = At(target).LocalPosition with { X = v.X });

    static readonly TweenProperty localY = new(
        static target => new Vector4(At(target).LocalPosition.Y),
        static (target, v) => At(target).LocalPosition = At(target).LocalPosition with { Y = v.X });

    static readonly TweenProperty scale = new(
        static target => new Vector4(At(target).LocalScale, 0),
        static (target, v) => At(target).LocalScale = new Vector3(v.X, v.Y, v.Z));

    /// <summary>From -180 to 180, so that what leans a little to either side comes upright without a whole turn.</summary>
    static readonly TweenProperty angle = new(
        static target => new Vector4(MathF.IEEERemainder(At(target).LocalAngle, 360)), static (target, v) => At(target).LocalAngle = v.X);

    static readonly TweenProperty anchored = new(
        static target => new Vector4(((RectTransform)target).AnchoredPosition, 0, 0),
        static (target, v) => ((RectTransform)target).AnchoredPosition = new Vector2(v.X, v.Y));

    static readonly TweenProperty anchoredX = new(
        static target => new Vector4(((RectTransform)target).AnchoredPosition.X),
        static (target, v) => ((RectTransform)target).AnchoredPosition = new Vector2(v.X, ((RectTransform)target).AnchoredPosition.Y));

    static readonly TweenProperty colour = new(
        static target => ((IColoured)target).Colour.ToVector(), static (target, v) => ((IColoured)target).Colour = new Colour(v));

    static readonly TweenProperty alpha = new(
        static target => new Vector4(((IColoured)target).Colour.A),
        static (target, v) => ((IColoured)target).Colour = ((IColoured)target).Colour with { A = v.X });

    static readonly List<Run> running = [];
    static readonly Stack<Run> spare = new();
    static int lastNumber;

    public static TweenHandle Move(Transform target, Vector3 to, float seconds) => Start(target, position, new Vector4(to, 0), seconds);

    /// <summary>Towards something that moves itself.</summary>
    public static TweenHandle Move(Transform target, Transform to, float seconds) => Chase(target, position, to, seconds);

    public static TweenHandle MoveLocal(Transform target, Vector3 to, float seconds) =>
        Start(target, localPosition, new Vector4(to, 0), seconds);

    public static TweenHandle MoveX(Transform target, float to, float seconds) => Start(target, x, new Vector4(to), seconds);

    /// <summary>Until it is level with something that moves itself.</summary>
    public static TweenHandle MoveX(Transform target, Transform to, float seconds) => Chase(target, x, to, seconds);

    public static TweenHandle MoveLocalX(Transform target, float to, float seconds) => Start(target, localX, new Vector4(to), seconds);

    public static TweenHandle MoveLocalY(Transform target, float to, float seconds) => Start(target, localY, new Vector4(to), seconds);

    public static TweenHandle Scale(Transform target, Vector3 to, float seconds) => Start(target, scale, new Vector4(to, 0), seconds);

    public static TweenHandle Scale(Transform target, float to, float seconds) => Scale(target, new Vector3(to), seconds);

    public static TweenHandle MoveAnchored(RectTransform target, Vector2 to, float seconds) =>
        Start(target, anchored, new Vector4(to, 0, 0), seconds);

    public static TweenHandle MoveAnchoredX(RectTransform target, float to, float seconds) =>
        Start(target, anchoredX, new Vector4(to), seconds);

    /// <summary>Turns round the local forward axis to this angle, the whole way however long.</summary>
    public static TweenHandle Turn(Transform target, float degrees, float seconds) => Start(target, angle, new Vector4(degrees), seconds);

    /// <summary>Turns round the local forward axis by so much more.</summary>
    public static TweenHandle TurnBy(Transform target, float degrees, float seconds)
    {
        TweenHandle handle = Start(target, angle, new Vector4(degrees), seconds);
        Find(handle.Number)!.IsAdded = true;
        return handle;
    }

    public static TweenHandle Colour<T>(T target, Colour to, float seconds) where T : Destroyable, IColoured =>
        Start(target, colour, to.ToVector(), seconds);

    public static TweenHandle Alpha<T>(T target, float to, float seconds) where T : Destroyable, IColoured =>
        Start(target, alpha, new Vector4(to), seconds);

    /// <summary>A plain number that is handed to a callback at every step.</summary>
    /// <param name="target">Ends the tween when it is destroyed.</param>
    public static TweenHandle Value(Destroyable target, float from, float to, float seconds, Action<float> step)
    {
        Run run = Begin(target, null, new Vector4(to), seconds);
        run.From = new Vector4(from);
        run.Step = step;
        return new TweenHandle(run.Number);
    }

    public static TweenHandle Start(Destroyable target, TweenProperty property, Vector4 to, float seconds) =>
        new(Begin(target, property, to, seconds).Number);

    public static void Cancel(int number)
    {
        if (Find(number) is { } run) run.Number = 0;
    }

    /// <summary>Cancels all tweens of an object, those of its components included.</summary>
    public static void Cancel(SceneObject target)
    {
        foreach (Run run in running)
        {
            if (run.Target == target || (run.Target is Component component && component.Owner == target)) run.Number = 0;
        }
    }

    internal static Run? Find(int number)
    {
        if (number <= 0) return null;
        for (int i = running.Count - 1; i >= 0; i--)
        {
            if (running[i].Number == number) return running[i];
        }

        return null;
    }

    internal static void Advance(float seconds)
    {
        for (int i = 0; i < running.Count; i++)
        {
            Run run = running[i];
            if (run.Number == 0 || run.Target is Component { Owner.Rests: true } or SceneObject { Rests: true }) continue;
            try
            {
                run.Advance(seconds);
            }
            catch (Exception e)
            {
                Log.Exception(e, run.Target, "a tween");
                run.Number = 0;
            }
        }

        int kept = 0;
        for (int i = 0; i < running.Count; i++)
        {
            Run run = running[i];
            if (run.Number != 0) running[kept++] = run;
            else spare.Push(run.Emptied());
        }

        running.RemoveRange(kept, running.Count - kept);
    }

    internal static void Clear() => running.Clear();

    static Transform At(Destroyable target) => (Transform)target;

    static TweenHandle Chase(Transform target, TweenProperty property, Transform to, float seconds)
    {
        Run run = Begin(target, property, new Vector4(to.Position, 0), seconds);
        run.Goal = to;
        return new TweenHandle(run.Number);
    }

    static Run Begin(Destroyable target, TweenProperty? property, Vector4 to, float seconds)
    {
        Run run = spare.TryPop(out Run? used) ? used : new Run();
        run.Number = ++lastNumber;
        run.Target = target;
        run.Property = property;
        run.To = to;
        run.Length = seconds;
        running.Add(run);
        return run;
    }

    /// <summary>One running tween; number 0 once it is over.</summary>
    internal sealed class Run
    {
        float time, share;
        bool hasBegun;

        public int Number { get; set; }
        public Destroyable? Target { get; set; }
        public TweenProperty? Property { get; set; }
        public Vector4 From { get; set; }
        public Vector4 To { get; set; }
        public Transform? Goal { get; set; }
        public bool IsAdded { get; set; }
        public bool IsEndless { get; set; }
        public bool IsPaused { get; set; }
        public float Length { get; set; }
        public Ease Ease { get; set; }
        public Curve? Curve { get; set; }
        public Action<float>? Step { get; set; }
        public Action? Done { get; set; }

        public Run Emptied()
        {
            time = share = 0;
            hasBegun = IsAdded = IsEndless = IsPaused = false;
            Target = Goal = null;
            Property = null;
            Ease = Ease.Linear;
            Curve = null;
            Step = null;
            Done = null;
            return this;
        }

        public void Advance(float seconds)
        {
            if (!Target.IsAlive())
            {
                Number = 0;
                return;
            }

            if (IsPaused) return;
            if (!hasBegun) Begin();
            if (Goal is not null && Goal.IsAlive()) AimAt(new Vector4(Goal.Position, 0));
            time += seconds;

            // Small times stay exact, however many days the game is open.
            if (IsEndless) time %= 2 * Length;
            bool ends = time >= Length && !IsEndless;
            Write(ends ? 1 : Length <= 0 ? 0 : IsEndless ? 1 - MathF.Abs((time / Length) - 1) : time / Length);
            if (!ends || Number == 0) return;
            Number = 0;
            Done?.Invoke();
        }

        void Begin()
        {
            hasBegun = true;
            if (Property is null) return;
            From = Property.Read(Target!);
            if (IsAdded) To += From;
        }

        /// <summary>Where the goal leaps elsewhere, as the end of the star bar does, the way there bends without a leap.</summary>
        void AimAt(Vector4 goal)
        {
            if (share < 1) From += (To - goal) * (share / (1 - share));
            To = goal;
        }

        void Write(float t)
        {
            share = Curve?.At(t) ?? Ease.At(t);
            Vector4 value = share == 1 ? To : From + ((To - From) * share);
            if (Property is not null) Property.Write(Target!, value);
            else Step!(value.X);
        }
    }
}
