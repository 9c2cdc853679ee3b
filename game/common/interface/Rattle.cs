namespace Mollips;

/// <summary>Says without words that something is still closed: it shakes under the finger, and then leads to what opens it.</summary>
public sealed class Rattle : Component, IPointerPress
{
    const float Seconds = 0.5f;

    public required Func<bool> IsClosed { get; init; }

    /// <summary>What shakes.</summary>
    public required Transform Lock { get; init; }

    /// <summary>How far it leans over; little for what is large.</summary>
    public float Degrees { get; init; } = 14;

    public required SoundItem? Sound { get; init; }

    /// <summary>Called when it has shaken.</summary>
    public Action Lead { get; set; } = static () => { };

    /// <summary>Lets something that stands upright shake its head.</summary>
    public static TweenHandle Shake(Transform thing, float degrees)
    {
        const float Swings = 3;
        return Tween.Value(thing, 0, 1, Seconds, share => thing.LocalAngle = degrees * (1 - share) * MathF.Sin(share * Swings * MathF.Tau));
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.IsSecond || !IsClosed()) return;
        SoundManager.Play(Sound);
        Shake(Lock, Degrees).Then(() =>
        {
            // The window may have been closed meanwhile.
            if (IsActiveAndEnabled) Lead();
        });
    }

    public void OnPointerUp(PointerEvent pointer) { }
}
