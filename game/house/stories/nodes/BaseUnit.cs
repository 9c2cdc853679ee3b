namespace Mollips;

/// <summary>A step of a story: what it does comes in by "In" and goes on, at once or later, by "OnComplete".</summary>
public abstract class BaseUnit : Node
{
    /// <summary>The running story, for those who go on later.</summary>
    protected GraphRunner? GraphReference;

    public ControlInput Input { get; private set; } = null!;

    public ControlOutput OnComplete { get; private set; } = null!;

    protected override void Definition()
    {
        Input = AddControlInput("In", Enter);
        OnComplete = AddControlOutput("OnComplete");
    }

    protected virtual ControlOutput? Enter(Flow flow)
    {
        GraphReference = flow.Graph;
        return null;
    }

    /// <summary>What was begun has ended: the story goes on here.</summary>
    protected void OnActionComplete() => GraphReference?.Trigger(OnComplete);
}
