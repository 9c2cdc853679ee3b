using Engine;

namespace Mollips;

/// <summary>Makes bottles while a creature runs in its wheel.</summary>
public sealed class BabyFoodMachine : Component
{
}
