namespace Engine;

/// <summary>How a material's surface is drawn.</summary>
public enum Shader
{
    /// <summary>Texture times colour.</summary>
    Standard,

    /// <summary>A highlight band at "_ShinePos" crosses the picture; -0.4 and 0.4 lie outside.</summary>
    BoxShine,

    /// <summary>Bends the picture like a door that turns about an upright hinge.</summary>
    HorizontalDoor,

    /// <summary>Bends it like a lid that turns about a level hinge.</summary>
    VerticalDoor,

    Wall,
    Floor,
    WallEdge,
    Baseboard,
}
