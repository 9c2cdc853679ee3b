using Quillotar;
using Quillotar.Utils.Debug.Console;

namespace Mollips;

/// <summary>Adds the game's own tab to the makers' console, once in a run.</summary>
public sealed class DebugTab : Component
{
    /// <summary>The pages of the tab, in the order of their buttons.</summary>
    public enum ButtonType
    {
        Stories,
        Pets,
        Items,
        Misc,
        Jumper,
        PetsRacing,
        Golf,
        ABTest,
    }

    public static DebugTab? Instance { get => field.Living(); private set; }

    protected override void Start()
    {
        // Some small scenes of the showroom have no console.
        if (DebugConsole.instance is null || !this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        DebugConsole.AddTab("Mollips", MollipsDebugTab.Template);
    }
}
