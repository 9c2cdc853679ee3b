namespace Engine;

/// <summary>
/// Draws a sprite as a door or a lid that turns about its hinge. Distances are in units of the picture, from its own point 0,0.
/// A door's hinge stands at "_XOffset" with the free edge to the left; where "_PivotX" is below 0, the picture's left side is the hinge.
/// A lid's hinge lies at height 0.
/// </summary>
static class BentQuads
{
    /// <summary>Enough to keep the picture straight on a shape whose sides are not parallel.</summary>
    const int Strips = 12;

    /// <param name="corner">Lower left corner of the flat picture, from where its two edges run.</param>
    public static void Draw(DrawList list, Sprite sprite, Material material, Vector2 corner, Vector2 right, Vector2 up, uint colour)
    {
        Rect rect = sprite.Rect, area = sprite.Area;
        bool isDoor = material.Shader == Shader.HorizontalDoor;
        bool opensLeft = isDoor && material.GetFloat("_PivotX") >= 0;
        Bend bend = new(
            Side: opensLeft ? -1 : 1,
            Hinge: opensLeft ? material.GetFloat("_XOffset") : isDoor ? rect.X : 0,
            Scale: material.GetFloat("_Scale"),
            Shear: material.GetFloat("_Shear"),
            Taper: material.GetFloat(isDoor ? "_YShear" : "_XShear"));

        Vector2 x = right / rect.Width, y = up / rect.Height, origin = corner - (x * rect.X) - (y * rect.Y);
        int strips = bend.Taper == 0 ? 1 : Strips;
        Span<Vertex> vertices = list.Quads(strips, sprite.Texture, Material.Standard);
        for (int i = 0; i < strips; i++)
        {
            // A strip runs from one share of the picture to the next, away from the hinge or towards it.
            Vector2 near = isDoor ? new((float)i / strips, 0) : new(0, (float)i / strips);
            Vector2 far = isDoor ? new((i + 1f) / strips, 1) : new(1, (i + 1f) / strips);
            vertices[i * 4] = At(near);
            vertices[(i * 4) + 1] = At(near with { X = far.X });
            vertices[(i * 4) + 2] = At(far);
            vertices[(i * 4) + 3] = At(far with { X = near.X });
        }

        Vertex At(Vector2 share)
        {
            Vector2 flat = rect.Min + (share * rect.Size);
            Vector2 bent = isDoor ? bend.Apply(flat) : bend.Apply(new Vector2(flat.Y, flat.X));
            Vector2 place = origin + (isDoor ? (x * bent.X) + (y * bent.Y) : (x * bent.Y) + (y * bent.X));
            Vector2 on = area.Min + (share * area.Size);
            return new Vertex(place.X, place.Y, on.X, on.Y, colour, sprite.Texture.Page);
        }
    }

    /// <param name="Side">1 where the free edge is in front of the hinge, -1 where it is behind.</param>
    readonly record struct Bend(float Side, float Hinge, float Scale, float Shear, float Taper)
    {
        /// <param name="point">Its x goes from the hinge to the free edge, y along the hinge.</param>
        public Vector2 Apply(Vector2 point)
        {
            float distance = (point.X - Hinge) * Side;
            return new Vector2(Hinge + (Side * Scale * distance), (point.Y * (1 - (Taper * distance))) + (Shear * distance));
        }
    }
}
