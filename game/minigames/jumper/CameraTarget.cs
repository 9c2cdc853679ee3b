namespace Mollips.JumperV3;

/// <summary>What the camera follows: it looks a moment ahead, moves softly, and never loses the pet from view.</summary>
public sealed class CameraTarget : Component
{
    /// <summary>From the feet of a resting pet to the lower edge of the view.</summary>
    public const float Below = 2.7f;

    /// <summary>How eagerly it follows. So it comes two parts of a second late, which it makes up for by looking ahead.</summary>
    const float Eagerness = 14, Ahead = 0.18f;

    /// <summary>The pet may be so far above and below.</summary>
    const float MostBelow = 5, MostAbove = 2.4f;

    /// <summary>Half the height of the view, and half the width that shows the next leaves beside the progress bar.</summary>
    const float ViewHeight = 5.5f, LeastWidth = 7.3f;

    public required PlayerController player;
    public required VirtualCamera view;

    Vector2 speed;

    protected override void Wake() => FitView();

    protected override void LateUpdate()
    {
        FitView();
        float seconds = Time.Delta;
        if (seconds <= 0) return;
        Vector2 before = Transform.Position.XY();
        Vector2 goal = (player.IsHeldUp ? player.Transform.Position : player.Way.At(Time.Now + Ahead)).XY();

        // A spring that never swings beyond its rest.
        Vector2 away = before - goal, push = (speed + (away * Eagerness)) * seconds;
        float left = MathF.Exp(-Eagerness * seconds), pet = player.Transform.Position.Y;
        Vector2 now = goal + ((away + push) * left);
        speed = (speed - (push * Eagerness)) * left;
        Transform.Position = (now with { Y = Math.Clamp(now.Y, pet - MostBelow, pet + MostAbove) }).At(0);
    }

    void FitView()
    {
        view.Size = MathF.Max(ViewHeight, LeastWidth / Screen.Aspect);
        view.Framing!.Offset = new Vector3(0, view.Size - Below, 0);
    }
}
