namespace Engine;

/// <summary>Draws a sprite as a door or a lid that turns about its hinge.</summary>
static class BentQuads
{
    public static void Draw(DrawList list, Sprite sprite, Material material, Vector2 corner, Vector2 right, Vector2 up, uint colour)
    {
        _ = material;
        list.Quad(sprite, Material.Standard, corner, right, up, colour);
    }
}
