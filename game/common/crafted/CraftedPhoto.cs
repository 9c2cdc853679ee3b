namespace Mollips;

/// <summary>Takes a picture of what the player has made, to be kept. It is ready while the scene closes.</summary>
public abstract class CraftedPhoto : Component
{
    /// <summary>Of a saved picture, in pixels.</summary>
    const int maxHeight = 256;

    /// <summary>What will be on the picture, in pixels of which a unit has 100.</summary>
    protected int imageWidth, imageHeight;

    /// <summary>What is left to do with the picture that has been taken.</summary>
    Action? keep;

    /// <summary>Waits for a picture that is still being taken.</summary>
    public void Keep()
    {
        Action? ready = keep;
        keep = null;
        ready?.Invoke();
    }

    /// <param name="middle">Of what is on the picture.</param>
    /// <param name="layers">From back to front, as they look now.</param>
    protected void Take(Vector2 middle, IEnumerable<Renderer> layers, Action<Bitmap> convert)
    {
        float share = (float)imageHeight / maxHeight;
        Vector2 half = new Vector2(imageWidth, imageHeight) / 200;
        Task<Bitmap> photo = Photo.Take(
            Rect.Between(middle - half, middle + half),
            (int)MathF.Round(imageWidth / share),
            (int)MathF.Round(imageHeight / share),
            layers);
        keep = () => convert(photo.GetAwaiter().GetResult());
        Run(KeepWhenReady());

        IEnumerator<Wait> KeepWhenReady()
        {
            yield return photo;
            Keep();
        }
    }

    protected override void OnPause(bool paused) => Keep();

    /// <summary>The scene is gone sooner than the picture is ready: the house waits for it.</summary>
    protected override void OnDestroyed() => Keep();
}
