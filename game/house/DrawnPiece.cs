namespace Mollips;

/// <summary>Puts a drawing into the house: one object for each of its parts, back to front.</summary>
public static class DrawnPiece
{
    /// <summary>How far each part stands before the one behind it; too little to stand before a neighbour.</summary>
    const float PartStep = 0.0005f;

    /// <summary>How far before a piece whoever is inside it is. Its near side is twice as far in front and hides them in part.</summary>
    public const float Inside = -0.01f;

    /// <summary>The whole drawing with its point 0,0 on the floor at this place.</summary>
    public static SceneObject OnFloor(string drawing, float x, float z, SceneObject? parent = null) =>
        At(drawing, new Vector3(x, Floor.HeightAt(z), z), parent);

    public static SceneObject At(string drawing, Vector3 place, SceneObject? parent = null)
    {
        SceneObject piece = new(drawing[(drawing.LastIndexOf('/') + 1)..], parent);
        piece.Transform.Position = place;
        if (Resources.Drawing(drawing) is not { } parts) return piece;
        int count = 0;
        foreach (Sprite sprite in parts.Shown) Part(piece, sprite, count++);
        return piece;
    }

    /// <summary>Adds one more part in front of the others; a part of its own can move, hide and take another look.</summary>
    public static SpriteRenderer Part(SceneObject piece, Sprite sprite, int index)
    {
        SceneObject part = new(sprite.Name, piece);
        part.Transform.LocalPosition = new Vector3(0, 0, index * -PartStep);
        return part.Add(new SpriteRenderer { Sprite = sprite });
    }

    /// <summary>Gathers all parts but the shadow in one that can move.</summary>
    /// <param name="near">The first part of the near side.</param>
    public static SceneObject MakeBody(SceneObject piece, string near)
    {
        SceneObject body = new("body", piece);
        bool isNear = false;
        for (int i = 0; i < piece.Transform.ChildCount;)
        {
            SceneObject part = piece.Transform[i].Owner;
            if (part == body || part.Name == "shadow")
            {
                i++;
                continue;
            }

            isNear |= part.Name == near;
            part.Transform.SetParent(body.Transform);
            if (isNear) part.Transform.LocalPosition += new Vector3(0, 0, 2 * Inside);
        }

        return body;
    }

    /// <summary>Creatures walk round it: it takes as much floor as its shadow.</summary>
    public static void Block(SceneObject piece) => Block(piece, piece.Child("shadow")?.Get<SpriteRenderer>()?.Sprite);

    public static void Block(SceneObject piece, Sprite? shadow)
    {
        const float Share = 0.85f;
        if (shadow is null) return;
        Vector2 half = new Vector2(shadow.Size.X, shadow.Size.Y / Floor.Slope) * (Share / 2);
        Vector2 middle = new(shadow.Rect.Centre.X, shadow.Rect.Centre.Y / Floor.Slope);
        piece.Add(new WalkObstacle
        {
            Outline = [middle - half, middle + new Vector2(half.X, -half.Y), middle + half, middle + new Vector2(-half.X, half.Y)],
        });
    }

    /// <summary>Fingers find it, and creatures that are dropped on it: a box that stands on its point 0,0.</summary>
    /// <param name="middle">Where the middle of the box is, to the side.</param>
    public static BoxCollider MakeUsable(SceneObject piece, Vector3 size, float middle = 0)
    {
        Vector2 centre = new(middle, size.Y / 2);
        piece.Layer = GameLayers.ObjectOfInterest;
        piece.Add(new BoxCollider2D { Centre = centre, Size = size.XY(), IsTrigger = true });
        return piece.Add(new BoxCollider { Centre = centre.At(0), Size = size, IsTrigger = true });
    }

    /// <summary>Lets a part turn and grow round its own middle instead of the drawing's point 0,0.</summary>
    public static void TurnRoundMiddle(SceneObject part)
    {
        if (part.Get<SpriteRenderer>() is not { Sprite: { } sprite } picture) return;
        part.Transform.LocalPosition += sprite.Rect.Centre.At(0);
        picture.Sprite = sprite.Centred;
    }
}
