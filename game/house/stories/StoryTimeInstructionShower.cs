namespace Mollips;

/// <summary>Shows the player a picture of what to do: a veil falls over the house, and a panel slides up with the picture.</summary>
public sealed class StoryTimeInstructionShower : Component
{
    /// <summary>The veil over the whole screen.</summary>
    public required Image bg;

    public required Image image;

    /// <summary>The panel; it waits below the screen.</summary>
    public required RectTransform instructions;

    public void Init(float time, Sprite? sprite, Action? callback)
    {
        image.Sprite = sprite;
        Run(Show(time, callback));
    }

    /// <summary>A fifth of the time to come, three to stay, one to go.</summary>
    IEnumerator<Wait> Show(float time, Action? callback)
    {
        float fifth = time / 5;
        for (float elapsed = 0; elapsed < fifth; elapsed += Time.Delta)
        {
            Place(elapsed / fifth);
            yield return Wait.NextFrame;
        }

        Place(1);
        yield return Wait.Seconds(3 * fifth);
        for (float elapsed = 0; elapsed < fifth; elapsed += Time.Delta)
        {
            Place(1 - (elapsed / fifth));
            yield return Wait.NextFrame;
        }

        callback?.Invoke();
        Owner.Destroy();
    }

    void Place(float share)
    {
        const float Darkest = 0.5f, PartInView = 0.9f;
        share = Math.Clamp(share, 0, 1);
        bg.Colour = bg.Colour with { A = Darkest * share };
        instructions.AnchoredPosition = new Vector2(0, PartInView * instructions.Rect.Height * share);
    }
}
