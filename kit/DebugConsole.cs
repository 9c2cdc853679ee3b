namespace Quillotar.Utils.Debug.Console;

/// <summary>The developers' console over the game.</summary>
public sealed class DebugConsole : Component
{
    public static DebugConsole? instance { get => field == null ? null : field; private set; }

    /// <summary>It is open.</summary>
    public bool console_active { get; private set; }

    protected override void Wake() => instance = this;
}
