namespace Mollips.JumperV3;

/// <summary>A movement of the pet from one place to another.</summary>
public readonly record struct Way(Vector3 From, Vector3 To, float Start, float Seconds, Ease Ease)
{
    /// <summary>The share of its time that has passed.</summary>
    public float Progress => (Time.Now - Start) / Seconds;

    public Vector3 At(float time) => Vector3.Lerp(From, To, Ease.At(Math.Clamp((time - Start) / Seconds, 0, 1)));
}
