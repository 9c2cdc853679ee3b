namespace Engine;

/// <summary>Gives the camera on its object the view of the live virtual camera.</summary>
public sealed class CameraBrain : Component
{
    VirtualCamera? shown;
    CameraView view, former;
    double lastTime;
    float blendTime;

    /// <summary>Nothing happens by itself: whoever sets this calls <see cref="Refresh"/>.</summary>
    public bool IsManual { get; set; }

    /// <summary>How long the view takes from one virtual camera to the next.</summary>
    public float BlendSeconds { get; set; }

    /// <summary>Right at once after a switch, also before the next refresh.</summary>
    public VirtualCamera? Live => VirtualCamera.Live;

    public void Refresh()
    {
        if (Live is not { } live || Get<Camera>() is not { } camera) return;
        float seconds = (float)(Time.ExactNow - lastTime);
        lastTime = Time.ExactNow;
        blendTime += seconds;
        if (!ReferenceEquals(live, shown))
        {
            former = view;
            blendTime = shown is null ? BlendSeconds : 0;
            shown = live;
        }

        view = live.Look(seconds);
        if (blendTime < BlendSeconds) view = CameraView.Mix(former, view, Curve.EaseInOut.At(blendTime / BlendSeconds));
        if (Transform.Position != view.Position) Transform.Position = view.Position;
        if (camera.Size != view.Size) camera.Size = view.Size;
        camera.Near = view.Near;
        camera.Far = view.Far;
    }

    protected internal override void LateUpdate()
    {
        if (!IsManual) Refresh();
    }
}
