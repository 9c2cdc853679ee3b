namespace Engine;

/// <summary>
/// Fills the screen and draws the elements below it in the order of the hierarchy, as one entry among all that is drawn.
/// Its object needs a <see cref="RectTransform"/>.
/// </summary>
public sealed class Canvas : Renderer
{
    static readonly List<Canvas> all = [];

    /// <summary>Those of its elements that did not show when this round began, and that have not had their turn yet.</summary>
    readonly List<Graphic> hidden = [];

    public CanvasPlane Plane { get; init; }

    /// <summary>The screen for which its elements are laid out; other screens scale it.</summary>
    public Vector2 ReferenceSize { get; init; } = new(1600, 900);

    /// <summary>0: the reference width always fits, 1: the height.</summary>
    public float Match
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            FillScreen();
        }
    } = 1;

    /// <summary>How far in front of the camera it lies.</summary>
    public float Distance { get; init; } = 5;

    /// <summary>Screen points for one unit of the canvas.</summary>
    public float ScaleFactor { get; private set; } = 1;

    public RectTransform RectTransform => Owner.RectTransform;

    public override Bounds WorldBounds
    {
        get
        {
            Rect rect = RectTransform.WorldRect;
            float depth = Transform.Position.Z;
            return new Bounds(new Vector3(rect.Min, depth), new Vector3(rect.Max, depth));
        }
    }

    internal override int Overlay => Plane == CanvasPlane.Camera ? 0 : 1;

    /// <summary>The point of its plane that shows at a screen point.</summary>
    public Vector3 FromScreen(Vector2 point)
    {
        if (Plane != CanvasPlane.Camera) return new Vector3(point, 0);
        return Camera.Main is { } camera ? camera.FromScreen(new Vector3(point, Distance)) : RectTransform.Position;
    }

    /// <summary>The main camera sees something else, or the window has another size.</summary>
    internal static void FillAll()
    {
        foreach (Canvas canvas in all) canvas.FillScreen();
    }

    /// <summary>Lets a few elements draw that nobody sees, each in its turn: a window that opens has its pictures at once.</summary>
    internal static void DrawHidden(DrawList list)
    {
        foreach (Canvas canvas in all)
        {
            if (canvas.Overlay == 0) canvas.DrawNextHidden(list);
        }
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        all.Add(this);
        FillScreen();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        all.Remove(this);
    }

    protected internal override void Draw(DrawList list) => Draw(Transform, list);

    void FillScreen()
    {
        Vector2 screen = new(Screen.Width, Screen.Height);
        Vector2 ratio = screen / ReferenceSize;
        ScaleFactor = Plane == CanvasPlane.UnscaledOverlay ? 1 : MathF.Pow(ratio.X, 1 - Match) * MathF.Pow(ratio.Y, Match);
        Vector2 size = screen / ScaleFactor;
        if (Plane != CanvasPlane.Camera)
        {
            RectTransform.Cover(size, new Vector3(screen / 2, 0), ScaleFactor);
        }
        else if (Camera.Main is { } camera)
        {
            RectTransform.Cover(size, camera.Transform.Position + new Vector3(0, 0, Distance), 2 * camera.Size / size.Y);
        }
    }

    void Draw(Transform at, DrawList list)
    {
        if (at is RectTransform rect)
        {
            for (int i = 0; i < rect.Graphics?.Count; i++)
            {
                if (rect.Graphics[i].IsActiveAndEnabled) rect.Graphics[i].Draw(list);
            }

            if (rect.ClipsContent)
            {
                Rect? outer = list.Clip;
                list.Clip = Clip(rect, outer);
                DrawChildren(rect, list);
                list.Clip = outer;
                return;
            }
        }

        DrawChildren(at, list);
    }

    void DrawChildren(Transform at, DrawList list)
    {
        for (int i = 0; i < at.ChildCount; i++)
        {
            if (at[i].Owner.IsActive) Draw(at[i], list);
        }
    }

    void DrawNextHidden(DrawList list)
    {
        const int AtOnce = 16;
        if (hidden.Count == 0)
        {
            FindHidden(Transform, isShown: true);
            hidden.Reverse();
        }

        for (int i = Math.Min(AtOnce, hidden.Count); i > 0; i--)
        {
            Graphic next = hidden[^1];
            hidden.RemoveAt(hidden.Count - 1);
            if (!next.IsDestroyed && !next.IsActiveAndEnabled) next.Draw(list);
        }
    }

    void FindHidden(Transform at, bool isShown)
    {
        if (!isShown && at is RectTransform { Graphics: { } graphics }) hidden.AddRange(graphics);
        for (int i = 0; i < at.ChildCount; i++) FindHidden(at[i], isShown && at[i].Owner.IsActive);
    }

    /// <summary>What of the window shows the content of a rectangle.</summary>
    Rect Clip(RectTransform rect, Rect? outer)
    {
        Rect part = rect.WorldRect, whole = RectTransform.WorldRect;
        Vector2 min = (part.Min - whole.Min) / whole.Size, max = (part.Max - whole.Min) / whole.Size;
        if (outer is { } o) (min, max) = (Vector2.Max(min, o.Min), Vector2.Min(max, o.Max));
        return Rect.Between(min, Vector2.Max(min, max));
    }
}
