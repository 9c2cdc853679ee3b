namespace Mollips.ConstructorMinigame;

/// <summary>Stands about on the site in levels that leave it room.</summary>
public sealed class SiteThing : Component
{
    public required SpriteRenderer picture;

    public void GiveWay(List<TargetBlock> outlines)
    {
        Bounds own = picture.WorldBounds;
        picture.Enabled = !outlines.Exists(outline => outline.Owner.IsActive && IsHere(outline.renderer.WorldBounds));

        bool IsHere(Bounds place) => place.Min.X < own.Max.X && place.Max.X > own.Min.X;
    }
}
