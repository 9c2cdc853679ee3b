namespace Mollips;

/// <summary>A step that changes something over some time.</summary>
public abstract class TweenUnit : BaseProgressUnit
{
    public ValueInput<SceneObject> ObjectInput { get; private set; } = null!;

    public ValueInput<float> TimeInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ObjectInput = AddValueInput<SceneObject>("Object");
        TimeInput = AddValueInput("Time", 1f);
    }

    protected sealed override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        SceneObject target = ObjectInput.Read(flow);
        Begin(flow, target, TimeInput.Read(flow));
        return null;
    }

    protected abstract void Begin(Flow flow, SceneObject target, float time);
}

/// <summary>Fades something with all that hangs on it. Its curve counts in seconds.</summary>
public sealed class ChangeOpacityStoryTimeAction : TweenUnit
{
    public ValueInput<float> TargetOpacityInput { get; private set; } = null!;

    public ValueInput<Curve> OpacityCurveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetOpacityInput = AddValueInput("Target Opacity", 1f);
        OpacityCurveInput = AddValueInput("Opacity Curve", Curve.EaseInOut);
    }

    protected override void Begin(Flow flow, SceneObject target, float time) => StoryTimeManager.Instance!.Motions.AnimateOpacity(
        target, TargetOpacityInput.Read(flow), OpacityCurveInput.Read(flow), time, OnActionComplete, OnProgress);
}

/// <summary>Takes something from one state to another.</summary>
/// <param name="what">Position, rotation or scale.</param>
public abstract class ChangeUnit(string what) : TweenUnit
{
    public ValueInput<Vector3> StartInput { get; private set; } = null!;

    public ValueInput<Vector3> TargetInput { get; private set; } = null!;

    public ValueInput<Curve> CurveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        StartInput = AddValueInput($"Start {what}", Vector3.Zero);
        TargetInput = AddValueInput($"Target {what}", Vector3.Zero);
        CurveInput = AddValueInput("Curve", Curve.EaseInOut);
    }
}

/// <summary>Moves something from one place to another.</summary>
public sealed class ChangePositionStoryTimeUnit() : ChangeUnit("Position")
{
    protected override void Begin(Flow flow, SceneObject target, float time) => StoryTimeManager.Instance!.Motions.ChangePosition(
        target.Transform, StartInput.Read(flow), TargetInput.Read(flow), CurveInput.Read(flow), time, OnActionComplete, OnProgress);
}

/// <summary>Turns something, angle by angle.</summary>
public sealed class ChangeRotationStoryTimeUnit() : ChangeUnit("Rotation")
{
    protected override void Begin(Flow flow, SceneObject target, float time) => StoryTimeManager.Instance!.Motions.ChangeRotation(
        target.Transform, StartInput.Read(flow), TargetInput.Read(flow), CurveInput.Read(flow), time, OnActionComplete, OnProgress);
}

/// <summary>Lets something grow or shrink.</summary>
public sealed class ChangeScaleStoryTimeUnit() : ChangeUnit("Scale")
{
    protected override void Begin(Flow flow, SceneObject target, float time) => StoryTimeManager.Instance!.Motions.ChangeScale(
        target.Transform, StartInput.Read(flow), TargetInput.Read(flow), CurveInput.Read(flow), time, OnActionComplete, OnProgress);
}

/// <summary>Moves, turns and scales something from where it is.</summary>
public sealed class TransformAnimationStoryTimeAction : TweenUnit
{
    public ValueInput<Vector3> TargetPositionInput { get; private set; } = null!;

    public ValueInput<Curve> PositionCurveInput { get; private set; } = null!;

    public ValueInput<Vector3> TargetRotationInput { get; private set; } = null!;

    public ValueInput<Curve> RotationCurveInput { get; private set; } = null!;

    public ValueInput<Vector3> TargetScaleInput { get; private set; } = null!;

    public ValueInput<Curve> ScaleCurveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetPositionInput = AddValueInput("Target Position", Vector3.Zero);
        PositionCurveInput = AddValueInput("Position Curve", Curve.EaseInOut);
        TargetRotationInput = AddValueInput("Target Rotation", Vector3.Zero);
        RotationCurveInput = AddValueInput("Rotation Curve", Curve.EaseInOut);
        TargetScaleInput = AddValueInput("Target Scale", Vector3.Zero);
        ScaleCurveInput = AddValueInput("Scale Curve", Curve.EaseInOut);
    }

    protected override void Begin(Flow flow, SceneObject target, float time) => StoryTimeManager.Instance!.Motions.AnimateTransform(
        target.Transform,
        TargetPositionInput.Read(flow),
        TargetRotationInput.Read(flow),
        TargetScaleInput.Read(flow),
        PositionCurveInput.Read(flow),
        RotationCurveInput.Read(flow),
        ScaleCurveInput.Read(flow),
        time,
        OnActionComplete,
        OnProgress);
}

/// <summary>Throws something in an arc.</summary>
public sealed class ParabolaMoveStoryTimeUnit : TweenUnit
{
    public ValueInput<Vector3> TargetPositionInput { get; private set; } = null!;

    public ValueInput<float> HeightInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetPositionInput = AddValueInput("Target Position", Vector3.Zero);
        HeightInput = AddValueInput("Height", 1f);
    }

    protected override void Begin(Flow flow, SceneObject target, float time) => StoryTimeManager.Instance!.Motions.ParabolaMove(
        target.Transform, TargetPositionInput.Read(flow), HeightInput.Read(flow), time, OnActionComplete, OnProgress);
}
