namespace Mollips;

/// <summary>The floor of the house climbs by 20 degrees towards the wall.</summary>
public static class Floor
{
    const float Slope = 0.36397025f;

    public static float HeightAt(float z) => z * Slope;
}
