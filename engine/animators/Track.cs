namespace Engine;

/// <summary>What motions can change.</summary>
enum Animated
{
    Place,
    Angle,
    Size,
    Colour,
    Picture,
    Activity,
}

/// <summary>What a motion does to one property of one child.</summary>
/// <param name="Curves">Up to four numbers that change softly; null leaves one as it is at rest.</param>
/// <param name="Steps">Values that change at once: pictures, switches.</param>
sealed record Track(string Child, Animated What, Curve?[] Curves, (float At, object Value)[] Steps)
{
    /// <summary>The value that changes nothing: places and angles are added, sizes and colours multiplied.</summary>
    public static Vector4 Neutral(Animated what) => what is Animated.Size or Animated.Colour ? Vector4.One : Vector4.Zero;

    public Vector4 At(float time)
    {
        Vector4 value = Neutral(What);
        for (int i = 0; i < Curves.Length; i++)
        {
            if (Curves[i] is { } curve) value[i] = curve.At(time);
        }

        return value;
    }

    public object StepAt(float time)
    {
        int i = Steps.Length - 1;
        while (i > 0 && Steps[i].At > time) i--;
        return Steps[i].Value;
    }
}
