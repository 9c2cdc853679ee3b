namespace Mollips;

/// <summary>Something that goes on until the story stops it. A stop that comes first keeps it from beginning.</summary>
public abstract class BaseDoUntilUnit : Node
{
    protected GraphRunner? GraphReference;

    public ControlInput StartInput { get; private set; } = null!;

    public ControlInput StopInput { get; private set; } = null!;

    public ControlOutput OnComplete { get; private set; } = null!;

    protected override void Definition()
    {
        StartInput = AddControlInput("Start", StartInputEnter);
        StopInput = AddControlInput("Stop", StopInputEnter);
        OnComplete = AddControlOutput("OnComplete");
    }

    protected virtual ControlOutput? StopInputEnter(Flow flow) => OnComplete;

    protected virtual ControlOutput? StartInputEnter(Flow flow) => null;
}
