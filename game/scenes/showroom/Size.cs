namespace Mollips.Showroom;

/// <summary>How large creatures are in the house, by their life stage.</summary>
static class Size
{
    public const float Adult = 0.147f, Kid = 0.103f, Baby = 0.073f;

    /// <summary>Creatures at the wall are smaller than those in front.</summary>
    public static float AtDepth(float size, float z) => size * (1 - (z * 0.025f));
}
