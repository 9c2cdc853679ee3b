namespace Mollips.Showroom;

/// <summary>The kitchen with all that stands in it, and somebody running in the wheel.</summary>
static class KitchenShowroom
{
    public static void Build()
    {
        Stage.Camera();
    }
}
