using Engine;
using Quillotar;

namespace Mollips;

/// <summary>Knows which creatures there are.</summary>
public sealed class AnimalManager : Component
{
    public required AnimalManagerData data;

    public static AnimalManager? Instance { get => field == null ? null : field; private set; }

    public AnimalManagerData Data => data;

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
    }
}
