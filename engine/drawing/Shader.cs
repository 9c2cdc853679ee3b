namespace Engine;

/// <summary>How a material's surface is drawn. The game adds its own to these.</summary>
/// <param name="file">Below <c>shaders/</c>, without its ending.</param>
public sealed class Shader(string file)
{
    /// <summary>Texture times colour.</summary>
    public static Shader Standard { get; } = new("standard");

    /// <summary>Tints what lies behind it, as coloured glass does, and covers nothing.</summary>
    public static Shader Glass { get; } = new("standard");

    /// <summary>Bends the picture like a door that turns about an upright hinge.</summary>
    public static Shader HorizontalDoor { get; } = new("standard");

    /// <summary>Bends it like a lid that turns about a level hinge.</summary>
    public static Shader VerticalDoor { get; } = new("standard");

    public string File => file;
}
