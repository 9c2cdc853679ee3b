namespace Mollips.HatDecoration;

/// <summary>Something to put on a hat.</summary>
/// <param name="picture">Drawing and sprite.</param>
public sealed record StickerInfo(string picture, bool adLocked = false)
{
    /// <summary>Held by its middle.</summary>
    public Sprite? sprite => Resources.Sprite("hats/" + picture)?.Centred;
}
