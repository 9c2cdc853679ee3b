namespace Mollips.Drawing;

/// <param name="adLocked">An advert opens them all for the visit.</param>
public sealed record ColorsGroup(Colour[] colors, bool adLocked = false);
