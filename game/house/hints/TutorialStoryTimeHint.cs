namespace Mollips;

/// <summary>The sign of the story that the player is led to: after a while the hand points at it.</summary>
public sealed class TutorialStoryTimeHint : StorytimeHint
{
    Routine? waiting;

    public override void Show()
    {
        base.Show();
        waiting?.Stop();
        waiting = Run(PointAtIt());
    }

    public override void OnHintPress()
    {
        if (IsDragging) return;
        waiting?.Stop();
        TutorialManager.Instance?.HideStoryHint();
        base.OnHintPress();
    }

    IEnumerator<Wait> PointAtIt()
    {
        yield return Wait.Seconds(TutorialManager.storyHintTimeOut);
        if (IsShown) TutorialManager.Instance?.ShowStoryHint(Transform);
    }
}
