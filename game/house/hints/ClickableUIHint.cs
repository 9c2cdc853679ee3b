namespace Mollips;

/// <summary>A mark at the edge of the screen: a press takes the camera to what lies beyond it.</summary>
public sealed class ClickableUIHint : Component, IClickable
{
    const float ScaleTime = 0.15f, ScaleMin = 0.85f, ScaleMax = 1;
    const float ScrollTime = 1.5f;

    /// <summary>What shrinks under the finger; its own object unless set.</summary>
    public Transform? activeTransform;

    /// <summary>Counts instead of the position while it exists.</summary>
    public Transform? scrollToTransform;

    public SoundItem? clickSound;

    Vector3 scrollToPos;
    TweenHandle activeTween;

    Transform Target => activeTransform ??= Transform;

    public void Init(Transform transform) => scrollToTransform = transform;

    public void Init(Vector3 position) => scrollToPos = position;

    public void OnClickStart(Vector3 touchPos)
    {
        activeTween.Cancel();
        Target.LocalScale = new Vector3(ScaleMax);
        ScaleTo(ScaleMin);
    }

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos)
    {
        SoundManager.Play(clickSound);
        ScaleTo(ScaleMax);
        if (scrollToTransform != null) CameraController.Instance?.ScrollTo(scrollToTransform, null, ScrollTime);
        else CameraController.Instance?.ScrollTo(scrollToPos, null, ScrollTime);
    }

    /// <summary>It comes up again, but the camera stays.</summary>
    public void OnClickCanceled(Vector3 touchPos) => ScaleTo(ScaleMax);

    public Transform GetTransform() => Transform;

    public int GetPriority() => 45;

    /// <summary>It springs up whenever there is something to lead to.</summary>
    protected override void OnEnabled()
    {
        Target.LocalScale = Vector3.Zero;
        ScaleTo(ScaleMax);
    }

    void ScaleTo(float scale)
    {
        activeTween.Cancel();
        activeTween = Tween.Scale(Target, scale, ScaleTime).Ease(Ease.BackOut);
    }
}
