namespace Mollips;

/// <summary>Takes a creature somewhere, and knows how far it has come.</summary>
public abstract class WayAction : Component, IStoryTimeAction, ITrackable
{
    public Adult? animal;

    /// <summary>Where it goes; without one it goes by the offset from where it stands.</summary>
    public Transform? targetObject;

    public Vector3 targetOffset;

    protected Vector3 startPos;
    protected float progress;

    public abstract void Begin(Action? onComplete, Action<float>? onProgress);

    public float GetProgress() => progress;

    protected override void Update()
    {
        if (progress >= 1 || animal == null) return;
        Vector3 whole = targetObject == null ? targetOffset : targetObject.Position + targetOffset - startPos;
        Vector3 done = animal.Transform.Position - startPos;
        Vector2 way = new(whole.X, whole.Z), gone = new(done.X, done.Z);
        progress = way == Vector2.Zero ? 1 : Math.Clamp(Vector2.Dot(gone, way) / way.LengthSquared(), 0, 1);
    }
}
