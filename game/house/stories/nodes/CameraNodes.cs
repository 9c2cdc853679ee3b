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

/// <summary>Zooms towards a place and keeps it in the middle until the camera has something else to follow.</summary>
public sealed class CameraAnchoredZoomUnit : BaseUnit
{
    public ValueInput<float> ZoomAmountInput { get; private set; } = null!;

    public ValueInput<float> DurationInput { get; private set; } = null!;

    public ValueInput<Vector3> AnchorPositionInput { get; private set; } = null!;

    public ValueInput<Vector3> AnchorOffsetInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ZoomAmountInput = AddValueInput("Zoom Amount", 1f);
        DurationInput = AddValueInput("Duration", 1f);
        AnchorPositionInput = AddValueInput("Anchor Position", Vector3.Zero);
        AnchorOffsetInput = AddValueInput("Anchor Offset", Vector3.Zero);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        float zoom = ZoomAmountInput.Read(flow), duration = DurationInput.Read(flow);
        Vector3 anchor = AnchorPositionInput.Read(flow) + AnchorOffsetInput.Read(flow);
        base.Enter(flow);
        CameraController.Instance!.ZoomStorytime(zoom, duration, anchor, OnActionComplete);
        return null;
    }
}

/// <summary>Looks beside what the camera follows.</summary>
public sealed class CameraOffsetStoryTimeUnit : BaseUnit
{
    public ValueInput<Vector3> OffsetAmountInput { get; private set; } = null!;

    public ValueInput<float> DurationInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        OffsetAmountInput = AddValueInput("Offset Amount", Vector3.Zero);
        DurationInput = AddValueInput("Duration", 0f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        Vector3 offset = OffsetAmountInput.Read(flow);
        float duration = DurationInput.Read(flow);
        base.Enter(flow);
        CameraController.Instance!.Offset(offset, duration, OnActionComplete);
        return null;
    }
}

/// <summary>Something heavy has come down.</summary>
public sealed class CameraShakeStoryTimeUnit : BaseUnit
{
    public ValueInput<float> AmplitudeInput { get; private set; } = null!;

    public ValueInput<float> FrequencyInput { get; private set; } = null!;

    public ValueInput<float> DurationInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AmplitudeInput = AddValueInput("Amplitude", 0f);
        FrequencyInput = AddValueInput("Frequency", 0f);
        DurationInput = AddValueInput("Duration", 0f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        float amplitude = AmplitudeInput.Read(flow), frequency = FrequencyInput.Read(flow), duration = DurationInput.Read(flow);
        base.Enter(flow);
        CameraController.Instance!.Shake(amplitude, frequency, duration, curve: null, OnActionComplete);
        return null;
    }
}

/// <summary>Follows something; with nothing to follow the player has the camera back.</summary>
public sealed class CameraFollowStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject?> TargetInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetInput = AddValueInput<SceneObject?>("Target");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SceneObject? target = TargetInput.Read(flow);
        if (target == null) CameraController.Instance!.SwapToStandardCam(currentPosition: true);
        else CameraController.Instance!.SwapToSTFollowCam(target.Transform, currentPosition: true);
        return OnComplete;
    }
}

/// <summary>Keeps several things in view.</summary>
public sealed class CameraFollowGroupStoryTimeUnit : BaseUnit
{
    public ValueInput<List<SceneObject>> TargetGroupInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetGroupInput = AddValueInput<List<SceneObject>>("Target Group");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        List<Transform> targets = [.. TargetGroupInput.Read(flow).Select(static target => target.Transform)];
        CameraController.Instance!.SwapToSTGroupCam(targets, currentPosition: true);
        return OnComplete;
    }
}

/// <summary>Looks somewhere else at once.</summary>
public sealed class CameraMoveInstantStoryTimeUnit : BaseUnit
{
    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionInput = AddValueInput("Position", Vector3.Zero);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        CameraController.Instance!.InstantMoveCamera(PositionInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>The player has the camera back.</summary>
public sealed class GiveBackCameraControlStoryTimeUnit : BaseUnit
{
    protected override ControlOutput? Enter(Flow flow)
    {
        CameraController.Instance!.SwapToStandardCam(currentPosition: true);
        return OnComplete;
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

/// <summary>A place just beyond the right edge of the view.</summary>
public sealed class GetRightPosStoryTimeUnit : BaseUnit
{
    public ValueOutput<Vector3> PositionOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionOutput = AddValueOutput<Vector3>("Position");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        PositionOutput.Write(flow, CameraController.GetPosOnRight());
        return OnComplete;
    }
}
