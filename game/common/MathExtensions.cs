namespace Mollips;

public static class MathExtensions
{
    /// <summary>Carries x from the range x1 to x2 over to y1 to y2, and on beyond it.</summary>
    public static float Remap(float x, float x1, float x2, float y1, float y2)
    {
        float k = (y2 - y1) / (x2 - x1);
        return (k * x) + (y1 - (k * x1));
    }
}
