namespace Mollips.Golf;

/// <summary>Puts the pictures of a level in their places.</summary>
static class PieceArt
{
    /// <summary>Who hides whom, from back to front; up to nine may lie between two of them.</summary>
    public const int Background = -20, Planks = -10, Pinwheels = -5, Track = 0, Ball = 10, Jam = 20, Ornaments = 30, Springs = 40, Doors = 50, Flippers = 60,
        Cogs = 70, Rewards = 80, Clouds = 90;

    public static SpriteRenderer Draw(SceneObject parent, string sprite, int order, Vector2 place = default)
    {
        SceneObject picture = new(sprite[(sprite.LastIndexOf('/') + 1)..], parent);
        picture.Transform.LocalPosition = place.At(0);
        return picture.Add(new SpriteRenderer { Sprite = Resources.Sprite(sprite), SortingOrder = order });
    }

    /// <summary>The dark underside of something that turns: it always hangs below on the screen.</summary>
    public static void DrawUnder(SceneObject parent, string sprite, int order, float depth) =>
        Draw(parent, sprite, order).Owner.Add(new ScreenOffset { offset = new Vector2(0.02f, -depth) });

    /// <summary>The sign of a colour, always upright.</summary>
    public static void DrawSign(SceneObject parent, string colour, int order, float scale, float above = 0)
    {
        SceneObject sign = Draw(parent, "golf/signs/" + colour, order).Owner;
        sign.Transform.LocalScale = new Vector3(scale);
        sign.Add(new ScreenOffset { offset = new Vector2(0, above), isUpright = true });
    }

    public static Vector2 Direction(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(cos, sin);
    }
}
