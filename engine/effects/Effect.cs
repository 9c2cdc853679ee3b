namespace Engine;

/// <summary>Throws out <see cref="Particles"/> at its object. Effects below it play and stop with it.</summary>
public sealed class Effect(Particles kind) : Renderer
{
    /// <summary>More from one source is clutter.</summary>
    const int Most = 12;

    static readonly Curve sizeOverLife = new(
        new(0, 0.1f, 0, 9), new(0.17f, 1.2f), new(Grown, 1), new(Shrinking, 1), new(1, 0, -3.5f));

    /// <summary>Shares of their life at which pictures have grown, and begin to shrink.</summary>
    const float Grown = 0.32f, Shrinking = 0.6f;

    readonly Particle[] living = new Particle[Most];
    int count;
    float time, owed;
    Bounds bounds;
    Canvas? canvas;

    /// <summary>It plays whenever its object becomes active.</summary>
    public bool PlaysByItself { get; init; } = true;

    /// <summary>New pictures keep coming. When it has stopped, those that are there still end their lives.</summary>
    public bool IsPlaying { get; private set; }

    public float Duration => kind.Duration;

    /// <summary>What it throws out, at first the picture of its particles.</summary>
    public Sprite? Picture { get; set; } = kind.Picture;

    /// <summary>How far from its object they are born.</summary>
    public float Radius { get; set; } = kind.Radius;

    public override Bounds WorldBounds => bounds;

    /// <summary>It lies on the plane of the canvas that it is on.</summary>
    internal override int Overlay => canvas?.Overlay ?? 0;

    internal override int AnimateOrder => 3;

    Matrix3x2 Frame
    {
        get
        {
            ref readonly Matrix4x4 m = ref Transform.LocalToWorld;
            return new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
        }
    }

    public void Play()
    {
        foreach (Effect effect in Owner.GetAllInChildren<Effect>()) effect.Begin();
    }

    public void Stop()
    {
        foreach (Effect effect in Owner.GetAllInChildren<Effect>(includeInactive: true)) effect.IsPlaying = false;
    }

    /// <summary>Stops, and lets what is there shrink to nothing within so many seconds.</summary>
    public void Vanish(float seconds)
    {
        Stop();
        foreach (Effect effect in Owner.GetAllInChildren<Effect>()) effect.Shrink(seconds);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        canvas = Owner.GetInParents<Canvas>();
        if (PlaysByItself) Begin();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        IsPlaying = false;
        count = 0;
    }

    internal override void Animate()
    {
        float seconds = Time.Delta;
        float kept = MathF.Exp(-kind.Drag * seconds);
        for (int i = 0; i < count;)
        {
            ref Particle one = ref living[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
            {
                living[i] = living[--count];
                continue;
            }

            if (one.Age > 0)
            {
                one.Speed = (one.Speed * kept) - new Vector2(0, kind.Gravity * seconds);
                one.Place += one.Speed * seconds;
            }

            i++;
        }

        if (IsPlaying) Emit(seconds);
        Measure();
    }

    protected internal override void Draw(DrawList list)
    {
        if (Picture is not { } picture) return;
        uint colour = (kind.Colour * SharedMaterial.Colour).Packed();
        Matrix3x2 here = Frame;
        for (int i = 0; i < count; i++)
        {
            ref Particle one = ref living[i];
            if (one.Age < 0) continue;
            Matrix3x2 frame = kind.Follow ? here : one.Frame;
            float age = one.Age / one.Life;
            float share = sizeOverLife.At(kind.BornWhole ? MathF.Max(age, Grown) : age);
            float size = one.Size * share * float.Lerp(1, kind.Growth, age) * ScaleOf(frame);
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(one.FirstAngle, one.LastAngle, age)));
            Vector2 right = new Vector2(cos, sin) * (size * picture.Size.X);
            Vector2 up = new Vector2(-sin, cos) * (size * picture.Size.Y);
            list.Quad(picture, SharedMaterial, Vector2.Transform(one.Place, frame) - ((right + up) / 2), right, up, colour);
        }
    }

    static float ScaleOf(Matrix3x2 frame) => new Vector2(frame.M11, frame.M12).Length();

    static Vector2 Towards(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(cos, sin);
    }

    static float Within((float From, float To) limits) => Chance.Range(limits.From, limits.To);

    void Shrink(float seconds)
    {
        for (int i = 0; i < count; i++)
        {
            ref Particle one = ref living[i];
            if (one.Life - one.Age <= seconds) continue;
            one.Life = seconds / (1 - Shrinking);
            one.Age = one.Life * Shrinking;
        }
    }

    void Begin()
    {
        if (IsPlaying) return;
        IsPlaying = true;
        time = 0;
        owed = 1;
        Burst();
        Measure();
    }

    void Emit(float seconds)
    {
        time += seconds;
        if (time >= kind.Duration)
        {
            time -= kind.Duration;
            IsPlaying = kind.Loops;
            if (!IsPlaying) return;
            Burst();
        }

        for (owed += seconds * kind.Rate; owed >= 1 && kind.Rate > 0; owed--)
        {
            Bear(Chance.Range(0, 360f), Within(kind.Direction), delay: 0);
        }
    }

    /// <summary>Chance alone would throw them in heaps, so each gets its own share of the directions.</summary>
    void Burst()
    {
        int number = Chance.Range(kind.Burst.From, kind.Burst.To + 1);
        for (int i = 0; i < number; i++)
        {
            float direction = float.Lerp(kind.Direction.From, kind.Direction.To, (i + Chance.Range(0.15f, 0.85f)) / number);

            // What was whole breaks apart from below its middle too.
            float side = kind.BornWhole && i % 2 == 1 ? -direction : direction;
            Bear(side, direction, Chance.Range(0, kind.Stagger));
        }
    }

    /// <param name="side">On which side of the middle it appears, in degrees like its direction.</param>
    void Bear(float side, float direction, float delay)
    {
        if (count == Most) return;
        Vector2 flat = new(1, kind.Flatness);
        living[count++] = new Particle
        {
            Frame = Frame,
            Place = Towards(side) * flat * (Radius * MathF.Sqrt(Chance.Range(0, 1f))),
            Speed = Towards(direction) * flat * Within(kind.Speed),
            Age = -delay,
            Life = Within(kind.Life),
            Size = Within(kind.Size),
            FirstAngle = Chance.Range(-kind.Turn, kind.Turn),
            LastAngle = Chance.Range(-kind.Turn, kind.Turn),
        };
    }

    /// <summary>The box round all that lives, a size of the picture wider.</summary>
    void Measure()
    {
        Vector3 at = Transform.Position;
        Vector2 min = at.XY(), max = min;
        Vector2 size = Picture?.Size ?? Vector2.Zero;
        Matrix3x2 here = Frame;
        for (int i = 0; i < count; i++)
        {
            Matrix3x2 frame = kind.Follow ? here : living[i].Frame;
            Vector2 place = Vector2.Transform(living[i].Place, frame);
            Vector2 reach = size * (living[i].Size * MathF.Max(1, kind.Growth) * ScaleOf(frame));
            min = Vector2.Min(min, place - reach);
            max = Vector2.Max(max, place + reach);
        }

        bounds = new Bounds(min.At(at.Z), max.At(at.Z));
    }

    /// <summary>A picture on its way. It keeps the place and size that the effect had at its birth, unless it follows.</summary>
    struct Particle
    {
        public Matrix3x2 Frame;
        public Vector2 Place, Speed;
        public float Age, Life, Size, FirstAngle, LastAngle;
    }
}
