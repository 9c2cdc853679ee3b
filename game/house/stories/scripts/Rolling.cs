namespace Mollips;

/// <summary>Turns a round part of a thing as that is moved to the side.</summary>
public sealed class Rolling(float radius) : Component
{
    float? last;

    protected override void LateUpdate()
    {
        float x = Transform.Parent!.Position.X, size = radius * MathF.Abs(Transform.WorldScale.X);
        if (last is { } before && x != before && size > 0) Transform.LocalAngle -= float.RadiansToDegrees((x - before) / size);
        last = x;
    }
}
