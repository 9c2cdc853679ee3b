namespace Mollips;

public enum Emotion
{
    Neutral = 0,
    Positive = 1,
    Negative = 2,

    /// <summary>None: the face follows the body's animation.</summary>
    Empty = 3,
}
