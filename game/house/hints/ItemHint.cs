namespace Mollips;

/// <summary>
/// Hangs over a box whose turn it is, and lends it a mark at the edge of the screen. Whoever taps the arrow means the box.
/// </summary>
public sealed class ItemHint : PressableHint, IClickable
{
    /// <summary>Higher up it would lie under the buttons of the house.</summary>
    const float Highest = 4.1f;

    /// <summary>Its bool "hintActive" is true while the box can be opened and is in view, "isNext" while it calls the player.</summary>
    public Animator? hintAnimator;

    /// <summary>Takes fingers while the arrow shows.</summary>
    public required Collider collider;

    HatchableBox? hatchableBox;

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

    /// <summary>The arrow hops.</summary>
    public void CallPlayer(bool isTurn) => hintAnimator?.Set("isNext", isTurn);

    public override void Show()
    {
        base.Show();
        UpdateArrow();
    }

    public override void Hide()
    {
        base.Hide();
        UpdateArrow();
    }

    public void OnClickStart(Vector3 touchPos) => hatchableBox?.OnClickStart(touchPos);

    public void OnClickContinue(Vector3 touchPos) => hatchableBox?.OnClickContinue(touchPos);

    public void OnClickEnd(Vector3 touchPos) => hatchableBox?.OnClickEnd(touchPos);

    public void OnClickCanceled(Vector3 touchPos) => hatchableBox?.OnClickCanceled(touchPos);

    public int GetPriority() => hatchableBox?.GetPriority() ?? 50;

    public Transform GetTransform() => Transform;

    public void DestroyHint() => DestroyThisHint();

    public override Vector3 GetPosition() => Transform.Position;

    protected override void OnDestroyed()
    {
        if (hatchableBox is not { } box) return;
        box.OnBoxStateChange -= OnBoxStateChange;
        box.OnBoxVisible -= OnBoxVisible;
    }

    void OnBoxStateChange(bool active) => Show();

    void OnBoxVisible(bool visible) => UpdateArrow();

    /// <summary>In a story and in decorate mode no box can be opened.</summary>
    void UpdateArrow()
    {
        collider.Enabled = hatchableBox is { isActive: true } box && box.IsVisible() && HintManager.Instance is { } hints && hints.CanShowHints();
        hintAnimator?.Set("hintActive", collider.Enabled);
    }
}
