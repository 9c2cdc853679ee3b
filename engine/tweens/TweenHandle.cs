namespace Engine;

/// <summary>Names a running tween, to shape or to cancel it. The default names none; all calls on a finished one are legal.</summary>
public readonly record struct TweenHandle(int Number)
{
    /// <summary>The number that stands for "no tween" where one is kept as a number.</summary>
    public const int None = -1;

    public bool IsRunning => Tween.Find(Number) is not null;

    public TweenHandle Ease(Ease ease)
    {
        if (Tween.Find(Number) is { } run) run.Ease = ease;
        return this;
    }

    public TweenHandle Ease(Curve curve)
    {
        if (Tween.Find(Number) is { } run) run.Curve = curve;
        return this;
    }

    /// <summary>Goes back and forth until it is cancelled; its time is one way.</summary>
    public TweenHandle BackAndForth()
    {
        if (Tween.Find(Number) is { } run) run.IsEndless = true;
        return this;
    }

    /// <summary>Called once, after the exact final value has been set; a cancelled tween calls nothing.</summary>
    public TweenHandle Then(Action done)
    {
        if (Tween.Find(Number) is { } run) run.Done += done;
        return this;
    }

    /// <summary>Holds it where it is until it may go on.</summary>
    public void Pause(bool pause)
    {
        if (Tween.Find(Number) is { } run) run.IsPaused = pause;
    }

    public void Cancel() => Tween.Cancel(Number);
}
