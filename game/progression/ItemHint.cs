namespace Mollips;

/// <summary>Hangs over a box that can be opened.</summary>
public sealed class ItemHint : PressableHint
{
    public required HatchableBox hatchableBox;
    public required Action<Action<bool>> onInteraction;

    public void DestroyHint() => HintManager.Instance?.RemoveHint(this);

    public override void OnHintPress() => onInteraction(static _ => { });
}
