using System.Globalization;
using Engine;

namespace Look;

/// <summary>A finger that touches the picture at one time, and perhaps moves before it lets go.</summary>
sealed class Gesture(Vector2 from, Vector2 to, float start, float duration)
{
    const float TapTime = 0.08f, DragTime = 0.5f;

    bool isDown, isOver;

    /// <summary>From "X,Y@T": a tap after T seconds.</summary>
    public static Gesture Tap(string text)
    {
        (Vector2[] points, float time) = Parse(text, 1);
        return new Gesture(points[0], points[0], time, TapTime);
    }

    /// <summary>From "X,Y-X,Y@T": a drag that begins after T seconds.</summary>
    public static Gesture Drag(string text)
    {
        (Vector2[] points, float time) = Parse(text, 2);
        return new Gesture(points[0], points[1], time, DragTime);
    }

    /// <summary>Tells the game what this finger does by now.</summary>
    public void Play(long finger, float time)
    {
        if (isOver || time < start) return;
        float share = Math.Min(1, (time - start) / duration);
        Vector2 point = Vector2.Lerp(from, to, share);
        if (!isDown) Input.Began(finger, point);
        else if (share < 1) Input.Moved(finger, point);
        else Input.Ended(finger, point);
        isOver = isDown && share >= 1;
        isDown = true;
    }

    static (Vector2[] Points, float Time) Parse(string text, int count)
    {
        try
        {
            string[] halves = text.Split('@');
            float[] numbers = [.. halves[0].Split(',', '-').Select(Number)];
            if (halves.Length == 2 && numbers.Length == count * 2)
            {
                // Pictures count y from the top, the game from the bottom.
                return ([.. numbers.Chunk(2).Select(p => new Vector2(p[0], Screen.Height - p[1]))], Number(halves[1]));
            }
        }
        catch (FormatException) { }

        throw new UsageException($"\"{text}\" is not {(count == 1 ? "X,Y@T" : "X,Y-X,Y@T")}.");
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
