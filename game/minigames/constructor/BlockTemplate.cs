namespace Mollips.ConstructorMinigame;

/// <summary>A kind of block with the template that makes one. <see cref="All"/> has every kind once.</summary>
public sealed record BlockTemplate(ConstructorBlockAsset Asset, Template Template)
{
    const float Friction = 0.6f;

    public static IReadOnlyList<BlockTemplate> All { get; } =
    [
        Make(BlockType.Square, "square", 90, Box(1.2f, 1.2f)),
        Make(BlockType.Rectangle, "rectangle", 180, Box(2.4f, 1.2f)),
        Make(BlockType.Triangle, "triangle", 360, [new(-1.2f, -0.6f), new(1.2f, -0.6f), new(0, 0.6f)]),
        Make(
            BlockType.Arch, "arch", 360,
            [new(1.2f, -0.6f), new(1.2f, 0.6f), new(-1.2f, 0.6f), new(-1.2f, -0.6f), .. Dome(0.62f).Reverse()]),
        Make(BlockType.Trapezoid, "trapezoid", 360, [new(-1.2f, -0.6f), new(1.2f, -0.6f), new(0.6f, 0.6f), new(-0.6f, 0.6f)]),
        Make(BlockType.Trapezoid2, "trapezoid-2", 360, [new(-0.75f, -0.45f), new(0.75f, -0.45f), new(1.2f, 0.45f), new(-1.2f, 0.45f)]),
        Make(BlockType.Triangle2, "triangle-2", 360, [new(-0.6f, -0.6f), new(0.6f, -0.6f), new(0, 0.6f)]),
        Make(BlockType.Circle, "circle", 1, null),
        Make(BlockType.HalfCircle, "half-circle", 360, [.. Dome(1.2f)]),
        Make(BlockType.Rectangle2, "rectangle-2", 180, Box(3.6f, 0.6f)),
    ];

    /// <param name="outline">Round the middle of its box; none for the ball.</param>
    static BlockTemplate Make(BlockType type, string drawing, int repetition, Vector2[]? outline)
    {
        ConstructorBlockAsset asset = new()
        {
            Type = type,
            ShapeRepetitionRotation = repetition,
            blockSprite = Resources.Sprite("constructor/blocks/" + drawing),
            outlineSprite = Resources.Sprite($"constructor/blocks/{drawing}.outline"),
        };
        return new BlockTemplate(asset, new Template(drawing, () =>
        {
            SceneObject block = new(drawing);
            if (outline is null) block.Add(new CircleCollider2D { Radius = 0.6f });
            else block.Add(new PolygonCollider2D { Points = CutCorners(outline) });
            block.Add(new Body2D { Mass = Block.DefaultMass, Friction = Friction, Drag = 0.2f, SpinDrag = 3 });
            Block piece = new()
            {
                renderer = block.Add(new SpriteRenderer { Sprite = asset.blockSprite }),
                staticBlockColor = Colour.Parse("#FFE6D1"),
                blockReleaseSFX = Sounds.Effect("ui_place"),
                floorHitSFX = Sounds.Effect("block_drop", minDelay: 0.08f),
            };
            piece.SetBlockData(asset);
            block.Add(piece);
            return block;
        }));
    }

    /// <summary>Blocks are drawn with round corners: else they would hover on tips that nobody sees.</summary>
    static Vector2[] CutCorners(Vector2[] outline)
    {
        const float Radius = 0.14f, Least = 0.02f;
        List<Vector2> points = [];
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 corner = outline[i];
            Vector2 back = Vector2.Normalize(outline[(i + outline.Length - 1) % outline.Length] - corner);
            Vector2 on = Vector2.Normalize(outline[(i + 1) % outline.Length] - corner);
            float half = MathF.Acos(Vector2.Dot(back, on)) / 2, missing = Radius * ((1 / MathF.Sin(half)) - 1);
            bool isHollow = (on.X * back.Y) - (on.Y * back.X) < 0;
            if (isHollow || missing < Least) points.Add(corner);
            else points.AddRange([corner + (back * missing / MathF.Cos(half)), corner + (on * missing / MathF.Cos(half))]);
        }

        return [.. points];
    }

    static Vector2[] Box(float width, float height)
    {
        Vector2 half = new(width / 2, height / 2), across = new(half.X, -half.Y);
        return [-half, across, half, -across];
    }

    /// <summary>Half a circle on the lower edge, against the clock.</summary>
    static IEnumerable<Vector2> Dome(float radius)
    {
        const int Sides = 12;
        return Enumerable.Range(0, Sides + 1).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / Sides);
            return new Vector2(radius * cos, (radius * sin) - 0.6f);
        });
    }
}
