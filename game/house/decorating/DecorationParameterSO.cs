namespace Mollips.DecorateMode;

/// <summary>A look that surfaces of the house can take.</summary>
/// <param name="tag">Saved; neither "|" nor ";" is in it.</param>
/// <param name="picture">One tile, by its path in assets/art.</param>
public abstract class DecorationParameterSO(string tag, string picture) : DataAsset
{
    public string Tag => tag;

    /// <summary>One tile.</summary>
    public Sprite? Sprite => Resources.Sprite(picture);

    public Texture? Texture => Sprite?.Texture;

    /// <summary>Where there are adverts, the player watches one for it first.</summary>
    public bool AdLocked { get; init; }

    /// <summary>What its button shows of it.</summary>
    public virtual Sprite? Swatch => Sprite;

    /// <summary>A part of the tile, which goes on beyond its sides.</summary>
    /// <param name="part">In units from the tile's lower left corner.</param>
    protected Sprite? Cut(Rect part)
    {
        if (Sprite is not { } tile) return null;
        Rect area = new(part.X / tile.Size.X, part.Y / tile.Size.Y, part.Width / tile.Size.X, part.Height / tile.Size.Y);
        return new Sprite(tag, tile.Texture, part with { X = 0, Y = 0 }, area);
    }
}
