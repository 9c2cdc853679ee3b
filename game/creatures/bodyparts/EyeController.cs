namespace Mollips;

/// <summary>Turns a creature's eyes towards a point, and gives them back to its animations.</summary>
public sealed class EyeController : Component, IEndable
{
    const float timeToReach = 0.2f;

    public required BoneLink eyeControl;

    /// <summary>The face goes a little way along.</summary>
    public BoneLink? faceControl;

    TweenHandle tween;

    /// <summary>May be called every frame with the place of something that moves.</summary>
    public void LookAt(Vector3 worldPos)
    {
        SetMode(BoneLink.Direction.Override);
        tween.Cancel();
        tween = Tween.Move(eyeControl.Transform, worldPos, timeToReach).Ease(Ease.CubicOut);
    }

    public void End(bool instant, Action? callback)
    {
        tween.Cancel();
        SetMode(BoneLink.Direction.Follow);
        callback?.Invoke();
    }

    protected override void Wake() => SetMode(BoneLink.Direction.Follow);

    void SetMode(BoneLink.Direction mode)
    {
        eyeControl.Mode = mode;
        faceControl?.Mode = mode;
    }
}
