using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Keeps frames at an even pace and measures them. Where the monitor itself holds back each frame there is nothing left to wait for.
/// </summary>
public sealed class Pace
{
    /// <summary>The wait ends a little early: else clock and monitor drift apart, and every minute a picture comes one too late.</summary>
    const double Wait = 0.995;

    /// <summary>How far from a whole number of periods a time may be to count as one.</summary>
    const double Tolerance = 0.15;

    ulong last = SDL_GetTicksNS(), due;
    double rest;

    /// <summary>Waits as long as the pace asks for, and tells the seconds since the last call.</summary>
    public float Next(float frameRate)
    {
        ulong period = (ulong)(1e9 / frameRate * Wait);
        ulong now = SDL_GetTicksNS();
        due = Math.Max(due + period, now);

        // Up to one frame ahead is fine: the monitor catches that, and small delays even out.
        if (due > now + period)
        {
            SDL_DelayPrecise(due - now - period);
            now = SDL_GetTicksNS();
        }

        double seconds = (now - last) / 1e9;
        last = now;
        return Steady(seconds, 1 / frameRate);
    }

    /// <summary>
    /// The monitor shows frames at even times, but they are measured unevenly. What is nearly a whole number of periods counts as
    /// one, so that things move smoothly; the difference is made up for in small parts. Time never runs backwards.
    /// </summary>
    public float Steady(double seconds, double period)
    {
        rest += seconds;
        double whole = Math.Max(1, Math.Round(rest / period)) * period, difference = rest - whole;
        double given = Math.Abs(difference) < period * Tolerance ? whole + (difference / 5) : Math.Max(rest, 0);
        rest -= given;
        return (float)given;
    }
}
