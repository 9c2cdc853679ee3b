namespace Mollips;

/// <summary>The window of a story that has been stopped: it goes on, or comes to its end at once. The house all but stands still.</summary>
public sealed class StoryTimePopUp : UserInterfaceBase
{
    const float SlowTime = 0.1f;

    public StoryTimeUI storyTimeUI = null!;
    public SoundItem? clickSound;

    GraphRunner? flowMachine;

    public void ClickResumeButton()
    {
        Time.Scale = 1;
        storyTimeUI.EnablePauseButton(true);
        Close();
    }

    /// <summary>The screen closes first, so that nobody vanishes before the player's eyes.</summary>
    public void ClickSkipButton()
    {
        Close();
        Log.Info("SKIP!!");
        if (!StoryTimeManager.IsPlaying || flowMachine.IsMarked()) return;
        Time.Scale = 1;
        if (SceneTransitionManager.Instance is { State: not TransitionState.AnimateOutDone } screen) screen.AnimateTransition(true, Skip);
        else Skip();
    }

    public void ClickSound() => SoundManager.Play(clickSound);

    /// <summary>Unlike other windows it takes touches while it grows.</summary>
    public override void TweenOpen()
    {
        Owner.SetActive(true);
        isMoving = true;
        UIManager.Instance?.SetActiveWindow(this, true);
        scaleTween = Tween.Scale(rectTransform, 1, tweenSpeed).Ease(Ease.ExponentialOut).Then(() =>
        {
            isOpen = true;
            isMoving = isClosing;
            onFinishOpening?.Invoke();

            // The story may have ended meanwhile, or the player already wants it to go on.
            if (StoryTimeManager.IsPlaying && !isClosing) Time.Scale = SlowTime;
        });
    }

    protected override void Start()
    {
        rectTransform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
        StoryTimeManager.OnStoryTimeStarted += SetFlowMachine;
    }

    protected override void OnDestroyed() => StoryTimeManager.OnStoryTimeStarted -= SetFlowMachine;

    void Skip()
    {
        if (!flowMachine.IsMarked()) flowMachine.Raise(StoryTimeManager.SkipEvent);
    }

    void SetFlowMachine(string storyName) => flowMachine = StoryTimeManager.Instance?.activeFlowMachine;
}
