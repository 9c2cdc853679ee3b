using System.Runtime.CompilerServices;

namespace Robot;

/// <summary>All that a robot can do: touch the screen as a player does, look where things are, and let time pass.</summary>
public static class Finger
{
    public const float Frame = 1f / 30;

    /// <summary>What else happens while the robot plays: somebody looks on, or ends the game in the middle of something.</summary>
    public static Action? EachFrame { get; set; }

    public static void Step()
    {
        World.Step(Frame);
        EachFrame?.Invoke();
    }

    /// <summary>Lets game time pass in frames of a thirtieth of a second.</summary>
    public static void Wait(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds / Frame); frames > 0; frames--) Step();
    }

    /// <summary>Lets time pass until something is true.</summary>
    /// <exception cref="TimeoutException">It does not come true.</exception>
    public static void WaitFor(Func<bool> condition, float atMost = 40, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (float time = 0; !condition(); time += Frame)
        {
            if (time >= atMost) throw new TimeoutException($"{atMost} seconds of waiting were in vain: {what}");
            Step();
        }
    }

    public static void WaitFor(string what, float atMost, Func<bool> condition) => WaitFor(condition, atMost, what);

    public static Vector2 OnScreen(Vector3 place) => Camera.Main!.ToScreen(place).XY();

    public static void Tap(Vector2 point, long finger = 1)
    {
        Input.Began(finger, point);
        Wait(0.1f);
        Input.Ended(finger, point);
        Wait(0.1f);
    }

    /// <summary>Two fingers at the same moment.</summary>
    public static void TapBoth(Vector2 one, Vector2 other)
    {
        Input.Began(1, one);
        Input.Began(2, other);
        Wait(0.1f);
        Input.Ended(1, one);
        Input.Ended(2, other);
        Wait(0.1f);
    }

    /// <summary>Moves a finger within half a second; it stays down.</summary>
    public static void Carry(Vector2 from, Vector2 to, long finger = 1, bool isDown = false)
    {
        if (!isDown) Input.Began(finger, from);
        for (int i = 1; i <= 15; i++)
        {
            Step();
            Input.Moved(finger, Vector2.Lerp(from, to, i / 15f));
        }

        Step();
    }

    public static void Drag(Vector2 from, Vector2 to)
    {
        Carry(from, to);
        Input.Ended(1, to);
        Wait(0.1f);
    }
}
