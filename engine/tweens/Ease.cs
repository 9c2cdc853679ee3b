namespace Engine;

/// <summary>How a tween gets from its start to its end.</summary>
public enum Ease
{
    Linear,
    SineIn,
    SineOut,
    SineInOut,
    QuadraticIn,
    QuadraticOut,
    QuadraticInOut,
    CubicIn,
    CubicOut,
    QuarticIn,
    QuarticOut,
    ExponentialIn,
    ExponentialOut,
    CircularIn,
    CircularOut,
    BackIn,
    BackOut,
}

public static class Easing
{
    /// <summary>The share of the way covered at time t, both 0 to 1; "back" goes beyond.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.SineIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.SineOut => MathF.Sin(t * MathF.PI / 2),
        Ease.SineInOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.QuadraticIn => t * t,
        Ease.QuadraticOut => 1 - ((1 - t) * (1 - t)),
        Ease.QuadraticInOut => t < 0.5f ? 2 * t * t : 1 - (2 * (1 - t) * (1 - t)),
        Ease.CubicIn => t * t * t,
        Ease.CubicOut => 1 - ((1 - t) * (1 - t) * (1 - t)),
        Ease.QuarticIn => t * t * t * t,
        Ease.QuarticOut => 1 - ((1 - t) * (1 - t) * (1 - t) * (1 - t)),
        Ease.ExponentialIn => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.ExponentialOut => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
        Ease.CircularIn => 1 - MathF.Sqrt(MathF.Max(0, 1 - (t * t))),
        Ease.CircularOut => MathF.Sqrt(MathF.Max(0, 1 - ((1 - t) * (1 - t)))),
        Ease.BackIn => t * t * ((2.70158f * t) - 1.70158f),
        Ease.BackOut => 1 + ((t - 1) * (t - 1) * ((2.70158f * (t - 1)) + 1.70158f)),
        _ => t,
    };
}
