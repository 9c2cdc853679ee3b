namespace Mollips;

/// <summary>Stays on the floor when a thing flies, and shrinks until it is high above.</summary>
public sealed class PropShadow : Component
{
    const float FarUp = 2.5f;

    protected override void LateUpdate()
    {
        Vector3 thing = Transform.Parent!.Position;
        float floor = Floor.HeightAt(thing.Z), height = Math.Clamp((thing.Y - floor) / FarUp, 0, 1);
        Transform.Position = Transform.Position with { X = thing.X, Y = floor };
        Transform.Rotation = Quaternion.Identity;
        Transform.LocalScale = new Vector3(1 - height);
    }
}
