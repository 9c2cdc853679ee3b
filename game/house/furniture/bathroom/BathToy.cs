namespace Mollips;

/// <summary>Something with a place of its own and another one at the bath, between which it glides.</summary>
public abstract class BathToy : Component
{
    public required SpriteRenderer spriteRenderer;
    public required Collider2D collider;

    /// <summary>Its place at the bath while somebody bathes, from the bath.</summary>
    public Vector3 defaultBathLocalPosition;

    Transform? originalParent;
    Vector3 defaultOriginalLocalPosition;
    TweenHandle tweenDescr;

    protected Bath bath { get; private set; } = null!;

    public void SetBathReference(Bath bath) => this.bath = bath;

    public Transform GetTransform() => Transform;

    protected override void Wake()
    {
        originalParent = Transform.Parent;
        defaultOriginalLocalPosition = Transform.LocalPosition;
    }

    protected void StopMoving() => tweenDescr.Cancel();

    /// <summary>The farther the longer, and in front of everything on its way.</summary>
    protected void Glide(bool toBath, Action? arrive)
    {
        StopMoving();
        spriteRenderer.SortingOrder = 1;
        Transform.SetParent(toBath ? bath.Transform : originalParent);
        Vector3 goal = toBath ? defaultBathLocalPosition : defaultOriginalLocalPosition;
        float seconds = 0.25f * MathF.Sqrt(Vector2.Distance(Transform.LocalPosition.XY(), goal.XY()));
        tweenDescr = Tween.MoveLocal(Transform, goal, seconds).Ease(Ease.SineInOut).Then(() =>
        {
            spriteRenderer.SortingOrder = 0;
            arrive?.Invoke();
        });
    }
}
