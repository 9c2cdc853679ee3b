namespace Mollips.JumperV3;

/// <summary>A cell that has once been near the view. It stays for the whole game; its leaf and its item come and go.</summary>
public sealed class GridTile(GridPos gridPos, GridTile.State state, PlatformInfo platformInfo)
{
    public State state = state;

    /// <summary>It is in view, or has nothing to show.</summary>
    public bool enabled = true;

    /// <summary>False once its leaf has broken: whoever comes falls through.</summary>
    public bool canBeInteracted = true;

    /// <summary>None while the cell is out of view.</summary>
    public BasePlatform? Platform;
    public PlatformItem? platformItem;
    public PlatformInfo platformInfo = platformInfo;

    public enum State
    {
        /// <summary>A gap.</summary>
        Empty,
        Occupied,
    }

    public GridPos GridPos => gridPos;

    public bool CanCarry => state == State.Occupied && canBeInteracted;

    /// <summary>Where feet stand on it.</summary>
    public Vector3 StandingPos => gridPos.PlatformPos + new Vector3(0, BasePlatform.FeetHeight, 0);
}
