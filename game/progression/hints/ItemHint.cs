namespace Mollips;

/// <summary>Hangs over a box whose turn it is, and lends it a mark at the edge of the screen.</summary>
public sealed class ItemHint : PressableHint
{
    /// <summary>Over a tall box it would lie under the buttons of the house.</summary>
    const float Highest = 3.3f;

    /// <summary>Its bool "hintActive" follows the box.</summary>
    public Animator? hintAnimator;

    public HatchableBox? hatchableBox;

    public void Init(Action<Action<bool>>? onInteraction, HatchableBox box)
    {
        hatchableBox = box;
        if (box.spriteRenderer is { } picture)
        {
            Transform.Position = Transform.Position with { Y = MathF.Min(picture.WorldBounds.Max.Y, Highest) };
        }

        Init(onInteraction);
        box.OnBoxStateChange += OnBoxStateChange;
        box.OnBoxVisible += OnBoxVisible;
    }

    public void DestroyHint() => DestroyThisHint();

    public override Vector3 GetPosition() => Transform.Position;

    protected override void OnDestroyed()
    {
        if (hatchableBox is not { } box) return;
        box.OnBoxStateChange -= OnBoxStateChange;
        box.OnBoxVisible -= OnBoxVisible;
    }

    void OnBoxStateChange(bool active)
    {
        hintAnimator?.Set("hintActive", active && hatchableBox!.IsVisible());
        Show();
    }

    void OnBoxVisible(bool visible)
    {
        if (!visible || hatchableBox!.isActive) hintAnimator?.Set("hintActive", visible);
    }
}
