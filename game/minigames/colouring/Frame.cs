namespace Mollips.Drawing;

/// <param name="slicedSprite">Its edges keep their form; what is between stretches.</param>
/// <param name="adLocked">An advert opens it for the visit.</param>
public sealed record Frame(Sprite? slicedSprite, bool adLocked)
{
    /// <summary>Of the drawn size, on each side.</summary>
    public const float Edge = 1.3f;

    /// <summary>How it looks in the paint box.</summary>
    public Sprite? previewSprite => slicedSprite;
}
