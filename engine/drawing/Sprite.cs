namespace Engine;

/// <summary>A picture: a part of a texture, and where it lies in its drawing.</summary>
public sealed class Sprite : Destroyable
{
    Sprite? centred;

    /// <param name="rect">In units, y up, from the drawing's point 0,0.</param>
    /// <param name="area">The part of the texture, 0 to 1, lowest row first.</param>
    public Sprite(string name, Texture texture, Rect rect, Rect area)
    {
        Name = name;
        Texture = texture;
        Rect = rect;
        Area = area;
    }

    /// <summary>A whole texture, 100 pixels a unit, round its middle.</summary>
    public Sprite(string name, Texture texture)
        : this(
            name,
            texture,
            new Rect(texture.Width / -200f, texture.Height / -200f, texture.Width / 100f, texture.Height / 100f),
            new Rect(0, 0, 1, 1))
    {
    }

    /// <summary>Nothing but white, for bars and covers of one colour.</summary>
    public static Sprite Plain { get; } = new("plain", new Texture(1, 1) { Levels = new byte[] { 255, 255, 255, 255 } });

    public Texture Texture { get; }

    public Rect Rect { get; }

    public Rect Area { get; }

    /// <summary>In units; 100 pixels of the drawing are one.</summary>
    public Vector2 Size => Rect.Size;

    /// <summary>The same picture with its point 0,0 in its own middle.</summary>
    public Sprite Centred =>
        centred ??= new Sprite(Name, Texture, new Rect(Rect.Width / -2, Rect.Height / -2, Rect.Width, Rect.Height), Area);
}
