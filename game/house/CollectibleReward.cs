using Engine;

namespace Mollips;

/// <summary>A pickup that lies in the house.</summary>
public sealed class CollectibleReward : Component
{
    public void StartDropAnimation() { }
}
