namespace Mollips.HatDecoration;

/// <summary>A plain hat to decorate.</summary>
/// <param name="drawing">All are equally high, with 0,0 in their middle.</param>
/// <param name="offset">Where it sits on a head.</param>
public sealed record HatInfo(string drawing, Vector3 offset)
{
    public Sprite? sprite => Resources.Sprite($"hats/{drawing}/{drawing}");
}
