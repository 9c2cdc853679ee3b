namespace Engine;

/// <summary>A picture in its place on a bone.</summary>
/// <param name="path">Of the sprite, as <see cref="Resources.Sprite"/> finds it.</param>
/// <param name="pivot">The point of the drawing that lies on the bone, in pixels, y up.</param>
public sealed class Attachment(string path, Vector2 pivot)
{
    bool isReady;

    public string Path => path;

    public Vector2 Pivot => pivot;

    /// <summary>None: nothing is drawn.</summary>
    public Sprite? Sprite { get; private set; }

    /// <summary>Where the picture lies, in pixels round its bone.</summary>
    internal Rect Place { get; private set; }

    /// <summary>A copy that shows another sprite round the middle of this one.</summary>
    public Attachment With(Sprite sprite, float scale = 1)
    {
        Prepare();
        Vector2 middle = Place.Centre, size = sprite.Size * 100 * scale;
        return new Attachment(path, pivot)
        {
            isReady = true,
            Sprite = sprite,
            Place = new Rect(middle.X - (size.X / 2), middle.Y - (size.Y / 2), size.X, size.Y),
        };
    }

    /// <summary>Looks its sprite up the first time it is worn, so that unseen skins cost nothing.</summary>
    internal void Prepare()
    {
        if (isReady) return;
        isReady = true;
        Sprite = Resources.Sprite(path);
        if (Sprite is null)
        {
            Log.Warning($"A skeleton misses its picture \"{path}\".");
            return;
        }

        Rect rect = Sprite.Rect;
        Place = new Rect((rect.X * 100) - pivot.X, (rect.Y * 100) - pivot.Y, rect.Width * 100, rect.Height * 100);
    }
}
