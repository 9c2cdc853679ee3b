namespace Mollips;

/// <summary>Keeps the lit part of the house, and lets dusk fall beyond its edges where something still sleeps.</summary>
public sealed class ActiveAreaConfinerController : ConfinerController
{
    /// <summary>In front of all that stands in the house.</summary>
    const float Depth = -9;

    /// <summary>How fast dusk gives way when a room wakes: gone in a second and a half.</summary>
    const float WakingSpeed = 3;

    /// <summary>Shadows inside the two edges; the dusk beyond an edge hangs on its shadow.</summary>
    public SpriteRenderer? leftBorderShadow, rightBorderShadow;

    public SceneObject? leftInactiveMask, rightInactiveMask;

    float? left, right;

    public override void RebuildConfiner(Bounds newRoomBounds)
    {
        base.RebuildConfiner(newRoomBounds);
        CheckDisableBorderSprites();
    }

    public bool CheckPointWithinConfiner(Vector2 point) => CheckPointWithinBufferedConfiner(point, 0);

    public bool CheckPointWithinBufferedConfiner(Vector2 point, float bufferSize)
    {
        Bounds own = Bounds;
        return point.X > own.Min.X + bufferSize && point.X < own.Max.X - bufferSize;
    }

    protected override void Start()
    {
        StoryTimeManager.OnStoryTimeStarted += OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished += OnStoryTimeFinished;
    }

    protected override void LateUpdate()
    {
        Bounds own = Bounds;
        Place(leftBorderShadow, Follow(ref left, own.Min.X), own);
        Place(rightBorderShadow, Follow(ref right, own.Max.X), own);
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeStarted -= OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished -= OnStoryTimeFinished;
    }

    /// <summary>Stands a shadow at an edge, as high as the area.</summary>
    static void Place(SpriteRenderer? shadow, float x, in Bounds area)
    {
        if (shadow?.Sprite is not { } sprite) return;
        Vector3 place = new(x, area.Centre.Y, Depth), scale = shadow.Transform.LocalScale with { Y = area.Size.Y / sprite.Size.Y };
        if (shadow.Transform.Position != place) shadow.Transform.Position = place;
        if (shadow.Transform.LocalScale != scale) shadow.Transform.LocalScale = scale;
    }

    static float Follow(ref float? shown, float edge)
    {
        const float Near = 0.01f;
        float at = shown ?? edge;
        at += (edge - at) * (1 - MathF.Exp(-WakingSpeed * Time.Delta));
        shown = at = MathF.Abs(edge - at) < Near ? edge : at;
        return at;
    }

    /// <summary>Dusk lies only where closed boxes wait beyond the edge.</summary>
    void CheckDisableBorderSprites()
    {
        if (StoryTimeManager.IsPlaying) return;
        (float left, float right) = ItemManager.Instance?.GetSidemostItemPositions() ?? (float.MaxValue, float.MinValue);
        Show(left < Bounds.Min.X, Bounds.Max.X < right);
    }

    void OnStoryTimeStarted(string storyKey) => Show(false, false);

    void OnStoryTimeFinished(string storyKey) => CheckDisableBorderSprites();

    void Show(bool left, bool right)
    {
        leftBorderShadow?.Enabled = left;
        leftInactiveMask?.SetActive(left);
        rightBorderShadow?.Enabled = right;
        rightInactiveMask?.SetActive(right);
    }
}
