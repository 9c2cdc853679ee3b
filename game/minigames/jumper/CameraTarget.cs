namespace Mollips.JumperV3;

/// <summary>What the camera follows: it goes softly to where the pet will land, and never loses it from view.</summary>
public sealed class CameraTarget : Component
{
    /// <summary>How eagerly it follows, and how far the pet may be above and below.</summary>
    const float Eagerness = 9, MostAhead = 4, MostBehind = 1.2f;

    public required PlayerController player;

    Vector2 speed;

    protected override void Start() => Transform.Position = player.Goal;

    protected override void LateUpdate()
    {
        float seconds = Time.Delta;
        if (seconds <= 0) return;
        Vector2 before = Transform.Position.XY(), pet = player.Transform.Position.XY();
        Vector2 goal = player.playerState == PlayerState.FlyingUp ? pet : player.Goal.XY();
        goal.Y = MathF.Max(goal.Y, pet.Y - MostAhead);

        // A spring that never swings beyond its rest.
        Vector2 away = before - goal, push = (speed + (away * Eagerness)) * seconds;
        float left = MathF.Exp(-Eagerness * seconds);
        Vector2 now = goal + ((away + push) * left);
        speed = (speed - (push * Eagerness)) * left;
        float kept = Math.Clamp(now.Y, pet.Y - MostAhead, pet.Y + MostBehind);
        if (kept != now.Y) (now.Y, speed.Y) = (kept, (kept - before.Y) / seconds);
        Transform.Position = now.At(0);
    }
}
