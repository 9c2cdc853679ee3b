namespace Engine;

/// <summary>The window in screen points: y up from the lower left, 900 high whatever its real size.</summary>
public static class Screen
{
    public const float Height = 900;

    public static float Width { get; private set; } = 1600;

    /// <summary>Real pixels of the window for one screen point.</summary>
    public static float PixelsPerPoint { get; private set; } = 1;

    public static float Aspect => Width / Height;

    /// <summary>The part that nothing covers: on a desktop all of it.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Told by the window at its start and whenever its size changes.</summary>
    public static void Resize(int pixelWidth, int pixelHeight)
    {
        if (pixelWidth <= 0 || pixelHeight <= 0) return;
        PixelsPerPoint = pixelHeight / Height;
        Width = pixelWidth / PixelsPerPoint;
        Canvas.FillAll();
    }
}
