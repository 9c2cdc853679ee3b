using Quillotar;

namespace Mollips;

/// <summary>Holds the catalogue of bubble pictures for the whole game.</summary>
public sealed class EmoticonManager : Component
{
    public required EmoticonManagerData data;

    public static EmoticonManager? Instance { get => field.Living(); private set; }

    public EmoticonManagerData Data => data;

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
    }
}
