namespace Mollips;

/// <summary>The button that stops a story for a moment; it shows while one plays.</summary>
public sealed class StoryTimeUI : Component
{
    public required SceneObject pauseButton;
    public required StoryTimePopUp storyTimePopUp;

    public void OnPauseButtonClick()
    {
        // A window that still closes cannot open, and the button is needed once more.
        if (storyTimePopUp.isMoving) return;
        storyTimePopUp.Open();
        EnablePauseButton(false);
    }

    public void EnablePauseButton(bool enable) => pauseButton.SetActive(enable);

    protected override void Start()
    {
        EnablePauseButton(false);
        StoryTimeManager.OnStoryTimeStarted += Show;
        StoryTimeManager.OnStoryTimeFinished += Hide;
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeStarted -= Show;
        StoryTimeManager.OnStoryTimeFinished -= Hide;
    }

    void Show(string storyKey) => EnablePauseButton(true);

    void Hide(string storyKey) => EnablePauseButton(false);
}
