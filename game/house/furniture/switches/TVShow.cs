using Quillotar;

namespace Mollips;

/// <summary>What the television shows when a story switches it on: pictures that melt into one another, over and over.</summary>
public sealed class TVShow : Component
{
    const float framesPerSecond = 1, fadeTime = 0.3f;

    public required Sprite[] frames;

    /// <summary>The picture that is shown, and the next one, which comes in before it.</summary>
    public required SpriteRenderer rend, fadeRend;

    Routine? showing;
    Wait step;
    int currentIndex;

    public static TVShow? Instance { get => field.Living(); private set; }

    public void Show()
    {
        if (showing is not { IsRunning: true }) showing = Run(Play());
    }

    public void Hide()
    {
        showing?.Stop();
        showing = null;
        SetScreen(false);
    }

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;

        Instance = this;
        step = Wait.Seconds(1 / framesPerSecond);
        SetScreen(false);
    }

    IEnumerator<Wait> Play()
    {
        SetScreen(true);
        fadeRend.Colour = Colour.White with { A = 0 };
        currentIndex = 0;
        rend.Sprite = frames[0];
        while (true)
        {
            yield return step;
            currentIndex = (currentIndex + 1) % frames.Length;
            fadeRend.Sprite = frames[currentIndex];
            for (float time = 0; time < fadeTime; time += Time.Delta)
            {
                fadeRend.Colour = Colour.White with { A = time / fadeTime };
                yield return Wait.NextFrame;
            }

            fadeRend.Colour = Colour.White with { A = 0 };
            rend.Sprite = frames[currentIndex];
        }
    }

    void SetScreen(bool isOn)
    {
        rend.Owner.SetActive(isOn);
        fadeRend.Owner.SetActive(isOn);
    }
}
