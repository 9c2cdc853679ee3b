namespace Mollips;

/// <summary>Keeps an object on the floor of the house, which rises towards the back.</summary>
public sealed class AnimalEditModeFlooring : Component
{
    /// <summary>Degrees.</summary>
    public const float FLOOR_ROTATION = 20;

    Vector3 tempPos;

    protected override void Update()
    {
        tempPos = Transform.Position;
        tempPos.Y = Floor.HeightAt(tempPos.Z);
        Transform.Position = tempPos;
    }
}
