namespace Mollips.Golf;

/// <summary>Builds the track of a level: biscuit with grass on it.</summary>
static class TrackTemplate
{
    const float Thickness = 0.8f;

    /// <summary>
    /// The pictures are white. Every layer colours them anew and lies somewhat lower, however a piece is turned, and one layer of all
    /// pieces is drawn before the next: so they grow together. Pixels to the right and down.
    /// </summary>
    static readonly (string Part, float Right, float Down, Colour Colour)[] layers =
    [
        ("", 5, 28, Colour.Parse("#D08C5E")),
        ("", 0, 0, Colour.Parse("#D6F2B8")),
        ("", 2, 7, Colour.Parse("#A5DB93")),
        ("", 3, 16, Colour.Parse("#78C287")),
        ("", 3, 23, Colour.Parse("#E9A970")),
        (".core", 2, 22, Colour.Parse("#F5C48F")),
        (".holes", 2, 22, Colour.Parse("#E2A06C")),
    ];

    public static SceneObject Build(SceneObject level)
    {
        SceneObject track = new("track", level) { Tag = LevelManager.WallTag, Layer = GameLayers.GolfTrack };
        track.Add(new Body2D { Type = BodyType.Still, Friction = 0.4f, Bounce = 0.25f });
        return track;
    }

    public static void Add(SceneObject track, LevelData.Piece piece)
    {
        if (piece.type == "round") track.Add(new CircleCollider2D { Centre = piece.Place, Radius = piece.size / 2 });
        else track.Add(new LineCollider2D { Points = MiddleLine(piece), Thickness = Thickness });
        for (int i = 0; i < layers.Length; i++)
        {
            (string part, float right, float down, Colour colour) = layers[i];
            Vector2 place = piece.Place + (new Vector2(right, -down) / 100);
            SpriteRenderer picture = PieceArt.Draw(track, $"golf/walls/{piece.type}-{piece.size:0}{part}", PieceArt.Track + i, place);
            picture.Colour = colour;
            picture.Transform.LocalAngle = piece.turn;
        }
    }

    /// <summary>A piece begins at its place and sets out in its direction; a bend turns to the left by an eighth of a circle.</summary>
    static Vector2[] MiddleLine(LevelData.Piece piece)
    {
        if (piece.type == "straight") return [piece.Place, piece.Place + (PieceArt.Direction(piece.turn) * piece.size)];
        const float Sweep = 45, Side = 0.15f;
        Vector2 middle = piece.Place + (PieceArt.Direction(piece.turn + 90) * piece.size);
        int steps = (int)MathF.Ceiling(float.DegreesToRadians(Sweep) * piece.size / Side);
        return [.. Enumerable.Range(0, steps + 1).Select(i => middle + (PieceArt.Direction(piece.turn - 90 + (Sweep * i / steps)) * piece.size))];
    }
}
