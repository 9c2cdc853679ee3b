namespace Mollips;

/// <summary>A part of the house from one x to another. It begins empty and grows with what it has to include.</summary>
sealed class Stretch
{
    public float Left = float.MaxValue, Right = float.MinValue;

    public bool IsEmpty => Left > Right;

    public void Include(in Bounds bounds)
    {
        Left = MathF.Min(Left, bounds.Min.X);
        Right = MathF.Max(Right, bounds.Max.X);
    }

    /// <param name="margin">To both sides.</param>
    public void Include(float x, float margin = 0)
    {
        Left = MathF.Min(Left, x - margin);
        Right = MathF.Max(Right, x + margin);
    }
}
