namespace Mollips;

/// <summary>The floor of the house climbs by 20 degrees towards the wall.</summary>
public static class Floor
{
    const float Slope = 0.36397025f;

    /// <param name="z">The depth in the house; it grows towards the wall.</param>
    public static float HeightAt(float z) => z * Slope;
}
