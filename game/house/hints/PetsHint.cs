namespace Mollips;

/// <summary>Rays behind the button of the creatures, which come and go while the player can pay for somebody new.</summary>
public sealed class PetsHint : Component, ICaller
{
    const float waitTime = 5;

    TweenHandle descr;
    Routine? calling;
    bool isOpen;

    public static PetsHint? Instance { get => field.Living(); private set; }

    public bool IsOpen() => isOpen;

    public void CallPlayer(bool isTurn)
    {
        StopAnim();
        if (isTurn) calling = Run(ComeAndGo());
    }

    public void StopAnim()
    {
        descr.Cancel();
        calling?.Stop();
        Transform.LocalScale = Vector3.Zero;
        isOpen = false;
    }

    protected override void Wake()
    {
        Instance = this;
        Transform.LocalScale = Vector3.Zero;
    }

    IEnumerator<Wait> ComeAndGo()
    {
        while (true)
        {
            yield return Wait.Seconds(waitTime);
            isOpen = true;
            Transform.LocalScale = Vector3.Zero;
            descr = Tween.Scale(Transform, 1, 0.4f).Ease(Ease.BackOut).Then(() => descr = Tween.Scale(Transform, 1.5f, 1).BackAndForth());
            yield return Wait.Seconds(0.4f + waitTime);
            descr.Cancel();
            descr = Tween.Scale(Transform, 0, 0.3f);
        }
    }
}
