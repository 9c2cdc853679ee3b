namespace Mollips;

/// <summary>A window that creatures open and close.</summary>
public sealed class HouseWindow : SwitchedItem
{
    protected override bool IsOnAtFirst => false;

    protected override float SwitchPoint => 0.7f;
}
