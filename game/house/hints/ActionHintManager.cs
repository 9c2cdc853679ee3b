namespace Mollips;

/// <summary>Lets one hand at a time point at something: the most urgent one, and none while a story plays.</summary>
public sealed class ActionHintManager : Component
{
    /// <summary>The hand, and what shows at the edge of the screen while the hand is out of view.</summary>
    public required Template hintObject, markerObject;

    readonly List<ActionHint> hints = [];
    ActionHint? activeHint;
    bool isHiding;

    public delegate void OnHintShowEvent();

    public delegate void OnHintHideEvent();

    public static event OnHintShowEvent? OnHintShow;

    /// <summary>Told for each hint that is gone.</summary>
    public static event OnHintHideEvent? OnHintHide;

    public static ActionHintManager? Instance { get => field.Living(); private set; }

    public ActionHint? GetActiveHint() => activeHint.Living();

    /// <returns>None when something at least as urgent is being shown.</returns>
    public ActionHint? ShowHint(
        Transform fromTransform, Vector3 fromOffset, Transform? toTransform, Vector3 toOffset, ActionHint.MoveType moveType,
        float initialWaitTime, int priority)
    {
        // Who hears that a hint has gone may not put another one into its place yet.
        if (isHiding) return null;
        if (StoryTimeManager.IsPlaying)
        {
            HideHints();
            return null;
        }

        if (GetActiveHint() is { } current && priority >= current.priority) return null;
        HideHints();
        ActionHint hint = hintObject.Copy().Get<ActionHint>()!;
        SceneObject marker = markerObject.Copy();
        marker.GetInChildren<ClickableUIHint>(includeInactive: true)!.scrollToTransform = fromTransform;
        hints.Add(hint);
        activeHint = hint;
        hint.ShowHint(fromTransform, fromOffset, toTransform, toOffset, moveType, initialWaitTime, priority);
        HintManager.Instance?.AddHintToList(marker, hint);
        OnHintShow?.Invoke();
        return hint;
    }

    public void HideHint(ActionHint? hint)
    {
        if (hint == null || !hints.Remove(hint)) return;
        if (activeHint == hint) activeHint = null;
        Remove(hint);
        OnHintHide?.Invoke();
    }

    public void HideHints()
    {
        if (isHiding) return;
        isHiding = true;
        try
        {
            while (hints.Count > 0) HideHint(hints[^1]);
        }
        finally
        {
            isHiding = false;
        }
    }

    protected override void Wake()
    {
        if (Instance is null) Instance = this;
        else Destroy();
    }

    static void Remove(ActionHint hint)
    {
        hint.HideHint(null);
        if (HintManager.Instance is { } manager) manager.RemoveHint(hint);
        hint.Owner.Destroy();
    }
}
