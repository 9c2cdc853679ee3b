namespace Mollips.Drawing;

/// <summary>One stroke of a brush. It goes through every place where the finger has been, and round the bends between them.</summary>
public sealed class Stroke(Sheet sheet, float radius, Paint paint)
{
    /// <summary>A sharper turn than this is a corner that the child wants.</summary>
    const float Corner = MathF.PI / 3;

    Vector2? last;

    /// <summary>The way that the finger took to its last place, and the way that the line took there, which is rounder; in radians.</summary>
    float heading = float.NaN, bearing = float.NaN;

    /// <summary>How far it turned before that.</summary>
    float turn;

    /// <summary>The part that it stays on; none as long as it has not touched the sheet.</summary>
    int part = -1;

    /// <param name="to">In pixels of the sheet, from the lower left corner.</param>
    public void Go(Vector2 to)
    {
        if (part < 0) part = sheet.PartAt(to);
        if (last is not { } from)
        {
            Draw(to, to);
            last = to;
            return;
        }

        if (to == from) return;
        last = to;
        if (part < 0) return;
        Vector2 way = to - from;
        float length = way.Length(), direction = MathF.Atan2(way.Y, way.X), newTurn = Between(heading, direction);

        // Only a bend that goes on is round: the finger is then half a turn ahead of the line to its new place.
        bool isBend = turn * newTurn > 0 && MathF.Abs(newTurn) < Corner;
        float ahead = isBend ? MathF.CopySign(MathF.Min(MathF.Abs(turn), MathF.Abs(newTurn)), newTurn) / 2 : 0;
        float begin = MathF.Abs(Between(bearing, direction)) < Corner ? bearing : direction, end = direction + ahead;
        Bend(from, Towards(begin) * length, to, Towards(end) * length, MathF.Abs(Between(begin, direction)) + MathF.Abs(ahead));
        (heading, turn, bearing) = (direction, newTurn, end);
    }

    static Vector2 Towards(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));

    static float Between(float from, float to) => MathF.IEEERemainder(to - from, MathF.Tau);

    void Bend(Vector2 from, Vector2 leaving, Vector2 to, Vector2 arriving, float bend)
    {
        const float Step = 0.15f;
        int steps = 1 + (int)(bend / Step);
        Vector2 at = from;
        for (int i = 1; i <= steps; i++)
        {
            float t = (float)i / steps, rest = 1 - t;
            Vector2 next = (from * (rest * rest * (1 + (2 * t)))) + (leaving * (t * rest * rest))
                + (to * (t * t * (3 - (2 * t)))) - (arriving * (t * t * rest));
            Draw(at, next);
            at = next;
        }
    }

    void Draw(Vector2 from, Vector2 to)
    {
        if (part >= 0) sheet.Draw(from, to, radius, part, in paint);
    }
}
