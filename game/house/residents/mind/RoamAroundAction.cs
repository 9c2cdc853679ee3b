namespace Mollips;

/// <summary>Strolls about, led by whoever gave it this: by itself it does nothing.</summary>
public sealed class RoamAroundAction : FreeAction
{
    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) { }
}
