namespace Mollips;

/// <summary>Makes a door or a lid of a drawing's part. What opens comes towards the viewer: its free side gets lower and larger.</summary>
public static class AnimatedDoorTemplate
{
    const float Nearer = -0.16f, Larger = -0.05f;

    static readonly Colour shade = new(0.88f, 0.8f, 0.84f);

    /// <summary>A door with its hinge at the right. Wide open, its other face stands beside the frame.</summary>
    /// <param name="degrees">How far it turns.</param>
    /// <param name="back">Its other face; the same picture in the shade unless given.</param>
    public static AnimatedDoorHorizontal Build(SpriteRenderer door, Sprite? back = null, Sprite? edge = null, float degrees = 125)
    {
        SceneObject owner = door.Transform.Parent!.Owner;
        SpriteRenderer closed = Hang(door), opened = Hang(Behind(door, back));
        float width = closed.Sprite!.Size.X;
        opened.Transform.LocalPosition = closed.Transform.LocalPosition + new Vector3(width, 0, 0);
        return owner.Add(new AnimatedDoorHorizontal
        {
            closedDoor = closed,
            openedDoor = opened,
            doorEdge = edge is null ? null : Centre(DrawnPiece.Part(owner, edge, owner.Transform.ChildCount)),
            xOffset = width / 2,
            meshSize = width,
            animX = Turn(degrees, static angle => MathF.Cos(angle)),
            animY = Turn(degrees, static angle => MathF.Sin(angle) * Nearer),
            shearY = Turn(degrees, static angle => MathF.Sin(angle) * Larger),
        });

        static SpriteRenderer Hang(SpriteRenderer picture)
        {
            picture.SharedMaterial = new Material(Shader.HorizontalDoor);
            return Centre(picture);
        }
    }

    /// <summary>A lid with its hinge at its lower side. It folds down, and further on hangs below the hinge.</summary>
    public static AnimatedDoorVertical BuildLid(SpriteRenderer lid, float degrees = 80)
    {
        SpriteRenderer opened = Behind(lid, back: null);
        foreach (SpriteRenderer picture in (ReadOnlySpan<SpriteRenderer>)[lid, opened])
        {
            Rect rect = picture.Sprite!.Rect;
            Shift(picture, new Vector2(0, rect.Y));
            picture.SharedMaterial = new Material(Shader.VerticalDoor);
        }

        opened.Transform.LocalScale = new Vector3(1, -1, 1);
        return lid.Transform.Parent!.Owner.Add(new AnimatedDoorVertical
        {
            closedDoor = lid,
            openedDoor = opened,
            animX = new Curve(),
            animY = Turn(-degrees, static angle => MathF.Cos(angle), degrees),
            shearX = Turn(-degrees, static angle => MathF.Sin(angle) * Larger, degrees),
        });
    }

    static SpriteRenderer Behind(SpriteRenderer door, Sprite? back)
    {
        SceneObject owner = door.Transform.Parent!.Owner;
        SpriteRenderer opened = DrawnPiece.Part(owner, back ?? door.Sprite!, owner.Transform.ChildCount);
        if (back is null) opened.Colour = shade;
        return opened;
    }

    /// <summary>The picture's own middle becomes the place from which it bends and is as wide as it is.</summary>
    static SpriteRenderer Centre(SpriteRenderer picture) => Shift(picture, new Vector2(picture.Sprite!.Rect.Centre.X, 0));

    static SpriteRenderer Shift(SpriteRenderer picture, Vector2 origin)
    {
        Sprite sprite = picture.Sprite!;
        Rect rect = sprite.Rect;
        picture.Sprite = new Sprite(
            sprite.Name, sprite.Texture, new Rect(rect.X - origin.X, rect.Y - origin.Y, rect.Width, rect.Height), sprite.Area);
        picture.Transform.LocalPosition += origin.At(0);
        return picture;
    }

    /// <summary>What follows from its angle while it turns, over the share of the way.</summary>
    static Curve Turn(float degrees, Func<float, float> value, float from = 0)
    {
        const int Steps = 8;
        return Curve.Through([.. Enumerable.Range(0, Steps + 1).Select(step =>
            ((float)step / Steps, value(float.DegreesToRadians(from + (degrees * step / Steps)))))]);
    }
}
