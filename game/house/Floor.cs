namespace Mollips;

/// <summary>The floor of the house, which rises towards the wall.</summary>
public static class Floor
{
    /// <summary>Height for a unit of depth.</summary>
    public const float Slope = 0.36397022f;

    /// <summary>Where the first room of the house begins and the last one ends.</summary>
    public const float Left = -120, Right = 24;

    /// <summary>Depths between which creatures and boxes stand. What is carried stays in front of the furniture.</summary>
    public const float Front = -7.75f, Back = 4.9f, BackForCarried = 0.95f;

    /// <summary>Floor on which nothing ever stands, as x and depth.</summary>
    public static readonly Vector2 FreeSpot = new(-48.56f, -2.22f);

    public static float HeightAt(float z) => z * Slope;

    /// <summary>The depth at which the floor has a height, as far as there is floor.</summary>
    public static float DepthAt(float y)
    {
        const float Lowest = -2.8f, LowestDepth = -7.692937f, Highest = 2.1f, Depth = 2.7474775f;
        return y < Lowest ? LowestDepth : MathF.Min(y, Highest) * Depth;
    }

    /// <summary>Somewhere near a point and inside the house, one unit above the floor.</summary>
    public static Vector3 PlaceNear(Vector3 point)
    {
        float x = Math.Clamp(point.X + Chance.Range(-5f, 5f), Left + 1, Right - 1);
        float z = Math.Clamp(point.Z + Chance.Range(-3f, 3f), Front, Back);
        return new Vector3(x, HeightAt(z) + 1, z);
    }

    /// <summary>The speed at which a thing must leave one place to land on another.</summary>
    public static Vector3 SpeedTowards(Vector3 start, Vector3 target)
    {
        // Right at the front edge of the floor the rule gives no rise at all, and then there is no way to fly.
        const float LeastRise = 0.1f;
        float gravity = Bodies.Gravity.Length() + 0.5f;
        float rise = MathF.Max(MathF.Max(target.Y + 0.8f, start.Y) + 2, LeastRise);
        float time = MathF.Sqrt(2 * rise / gravity) + MathF.Sqrt(MathF.Max(0, 2 * (rise - (target.Y - start.Y)) / gravity));
        float push = (1 + (time * time / 4)) / time;
        return new Vector3((target.X - start.X) * push, MathF.Sqrt(2 * gravity * rise), (target.Z - start.Z) * push);
    }
}
