namespace Mollips;

/// <summary>Zooms whatever camera is live; 1 is the widest view, 0 the closest.</summary>
public sealed class ZoomCameraStoryTimeUnit : BaseUnit
{
    public ValueInput<float> ZoomAmountInput { get; private set; } = null!;

    public ValueInput<float> DurationInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ZoomAmountInput = AddValueInput("Zoom Amount", 1f);
        DurationInput = AddValueInput("Duration", 1f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        float zoom = ZoomAmountInput.Read(flow), duration = DurationInput.Read(flow);
        base.Enter(flow);
        CameraController.Instance!.Zoom(zoom, duration, OnActionComplete);
        return null;
    }
}

/// <summary>A place just beyond the left edge of the view.</summary>
public sealed class GetLeftPosStoryTimeUnit : BaseUnit
{
    public ValueOutput<Vector3> PositionOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionOutput = AddValueOutput<Vector3>("Position");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        PositionOutput.Write(flow, CameraController.GetPosOnLeft());
        return OnComplete;
    }
}
