using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Keeps frames at the monitor's refresh rate, but between 30 and 60 a second, and measures them. Where the monitor itself holds
/// back each frame there is nothing left to wait for.
/// </summary>
sealed class Pace
{
    ulong last = SDL_GetTicksNS(), due;
    double rest;

    /// <summary>Seconds since the last call, and the wait that keeps the pace.</summary>
    public float Next(float refreshRate)
    {
        ulong period = (ulong)(1e9 / Math.Clamp(refreshRate, 30, 60.5));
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
        return Steady(seconds, period / 1e9);
    }

    /// <summary>
    /// The monitor shows frames at even times, but they are measured unevenly. What is nearly a whole number of periods counts as
    /// one, so that things move smoothly; the difference is kept and never grows.
    /// </summary>
    float Steady(double seconds, double period)
    {
        rest += seconds;
        double whole = Math.Max(1, Math.Round(rest / period)) * period;
        double given = Math.Abs(rest - whole) < period * 0.15 ? whole : rest;
        rest -= given;
        return (float)given;
    }
}
