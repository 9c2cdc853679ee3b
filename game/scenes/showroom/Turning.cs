using Engine;

namespace Mollips.Showroom;

/// <summary>Turns evenly, like a wheel somebody runs in.</summary>
sealed class Turning : Component
{
    public required float DegreesPerSecond { get; init; }

    protected override void Update() => Transform.LocalAngle += DegreesPerSecond * Time.Delta;
}
