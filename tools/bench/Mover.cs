using Engine;

namespace Bench;

/// <summary>Drifts and turns, as moving things in a scene do.</summary>
sealed class Mover : Component
{
    float angle;

    public required Vector3 Home { get; init; }

    protected override void Update()
    {
        angle += Engine.Time.Delta * 60;
        Transform.LocalPosition = Home + new Vector3(angle * 0.001f, 0, 0);
        Transform.LocalAngle = angle;
    }
}
