namespace Mollips;

/// <summary>A step that takes its time and tells when a part of it is done.</summary>
public abstract class BaseProgressUnit : BaseUnit
{
    float progressRequired;
    bool hasCalled;

    public ControlOutput OnProgressReached { get; private set; } = null!;

    /// <summary>From 0 to 1.</summary>
    public ValueInput<float> ProgressIn { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        OnProgressReached = AddControlOutput("OnProgressReached");
        ProgressIn = AddValueInput("ProgressRequired", 1f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        hasCalled = false;
        progressRequired = ProgressIn.Read(flow);
        return base.Enter(flow);
    }

    protected void OnProgress(float progress)
    {
        if (hasCalled || progress < progressRequired || !OnProgressReached.IsConnected) return;
        hasCalled = true;
        GraphReference?.Trigger(OnProgressReached);
    }
}
