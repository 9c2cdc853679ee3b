namespace Mollips.Showroom;

/// <summary>Opens a door and closes it again, without end.</summary>
sealed class Swinging(AnimatedDoor door) : Component
{
    const float Seconds = 1.5f;

    protected override void Start() => Swing();

    void Swing() => door.AnimateDoor(door.currentValue > 0.5f ? 0 : 1, Seconds, Swing);
}
