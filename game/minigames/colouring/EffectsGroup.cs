namespace Mollips.Drawing;

/// <param name="effects">Tiles that repeat; they lie over the colour.</param>
/// <param name="adLocked">An advert opens them all for the visit.</param>
public sealed record EffectsGroup(Sprite?[] effects, bool adLocked = false);
