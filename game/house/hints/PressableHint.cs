namespace Mollips;

/// <summary>Something over the house that asks to be pressed. It hides in stories, and while the player decorates or hands out hats.</summary>
public abstract class PressableHint : Component
{
    protected Action<Action<bool>>? onInteraction;
    protected Vector3 currentPosition;

    public bool IsShown { get; protected set; }

    public bool IsTemporarilyHidden { get; protected set; }

    protected static bool IsDragging => TouchControls.Instance is { } touches && touches.IsDragging();

    static bool MustHide => HintManager.Instance is { AreHidden: true };

    /// <param name="onInteraction">What a press does. It answers whether that worked: if not, the hint shows again.</param>
    public virtual void Init(Action<Action<bool>>? onInteraction)
    {
        this.onInteraction = onInteraction;
        currentPosition = Transform.Position;
        if (MustHide) Hide();
        else Show();
    }

    public virtual void Hide()
    {
        IsShown = false;
        IsTemporarilyHidden = true;
    }

    public virtual void Show()
    {
        if (MustHide)
        {
            Hide();
            return;
        }

        IsShown = true;
        IsTemporarilyHidden = false;
    }

    public virtual Vector3 GetPosition() => currentPosition;

    public virtual void OnHintPress()
    {
        if (IsDragging) return;
        Hide();
        onInteraction?.Invoke(success =>
        {
            if (success) DestroyThisHint();
            else Show();
        });
    }

    public virtual void DestroyThisHint() => HintManager.Instance?.RemoveHint(this);

    /// <summary>Half its width: it counts as out of view when none of it is left there.</summary>
    public virtual float GetHintSize() => 0.68f;
}
