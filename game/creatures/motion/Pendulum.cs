namespace Mollips;

/// <summary>Swings behind the hand that carries it, and comes to rest below.</summary>
public struct Pendulum
{
    /// <summary>Degrees for each unit per second of the hand, and at most.</summary>
    const float Lag = 2.2f, Widest = 28;

    /// <summary>How fast it swings, and how soon it rests.</summary>
    const float Pull = 90, Damping = 6;

    float speed;

    /// <summary>In degrees; below 0 while the hand moves to the right.</summary>
    public float Angle { get; private set; }

    /// <param name="velocity">Of the hand, sideways, in units per second.</param>
    public void Follow(float velocity, float seconds)
    {
        // Longer steps would make it swing up.
        const float LongestStep = 1f / 30;
        float behind = Math.Clamp(-velocity * Lag, -Widest, Widest);
        for (; seconds > 0; seconds -= LongestStep)
        {
            float step = MathF.Min(seconds, LongestStep);
            speed += (((behind - Angle) * Pull) - (speed * Damping)) * step;
            Angle = Math.Clamp(Angle + (speed * step), -Widest * 1.5f, Widest * 1.5f);
        }
    }
}
