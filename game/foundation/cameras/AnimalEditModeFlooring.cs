using Engine;

namespace Mollips;

/// <summary>Keeps an object on the floor of the house, which rises towards the back.</summary>
public sealed class AnimalEditModeFlooring : Component
{
    /// <summary>Degrees.</summary>
    public const float FLOOR_ROTATION = 20;

    /// <summary>Its tangent: how much higher the floor is one unit further back.</summary>
    const float Slope = 0.36397025f;

    Vector3 tempPos;

    protected override void Update()
    {
        tempPos = Transform.Position;
        tempPos.Y = tempPos.Z * Slope;
        Transform.Position = tempPos;
    }
}
