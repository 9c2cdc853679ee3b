namespace Mollips;

/// <summary>What a sector of the reward wheel holds.</summary>
public sealed class WheelPartData
{
    public Sprite? sprite;

    /// <summary>One of the game's own kinds.</summary>
    public required Enum booster;
    public Colour color = Colour.White;

    /// <summary>Its share of the circle, and so its chance; all of a wheel together make 1.</summary>
    public float amount;

    /// <summary>From the middle of the wheel to the middle of the picture.</summary>
    public float positionOffset;

    /// <summary>Size of the picture; 1 as it was drawn.</summary>
    public float scaleFactor = 1;
}
