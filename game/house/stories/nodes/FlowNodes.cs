namespace Mollips;

/// <summary>Lets some time pass.</summary>
public sealed class DelayStoryTimeAction : BaseUnit
{
    public ValueInput<float> TimeInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TimeInput = AddValueInput("Time", 1f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        StoryTimeManager.Instance!.DelayedInvoke(TimeInput.Read(flow), OnActionComplete);
        return null;
    }
}

/// <summary>The story is over. Nothing comes behind it.</summary>
public sealed class EndStoryTimeUnit : BaseUnit
{
    /// <summary>All who have played in it.</summary>
    public ValueInput<List<Animal>> AnimalsInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalsInput = AddValueInput<List<Animal>>("Animals");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        StoryTimeManager.Instance!.EndStoryTime(AnimalsInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>Shows the player a picture of what to do.</summary>
public sealed class ShowInstructionsStoryTimeUnit : BaseUnit
{
    public ValueInput<float> TimeInput { get; private set; } = null!;

    public ValueInput<Sprite> ImageInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TimeInput = AddValueInput("Time", 5f);
        ImageInput = AddValueInput<Sprite>("Image");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        StoryTimeManager.Instance!.ShowInstructions(TimeInput.Read(flow), ImageInput.Read(flow), OnActionComplete);
        return null;
    }
}

/// <summary>Goes on when two flows have come here, and is then ready for the next two.</summary>
public sealed class WaitUntilUnit : Node
{
    bool first, second;

    public ControlInput FirstInput { get; private set; } = null!;

    public ControlInput SecondInput { get; private set; } = null!;

    public ControlOutput Output { get; private set; } = null!;

    protected override void Definition()
    {
        FirstInput = AddControlInput("First", _ => Arrive(ref first, second));
        SecondInput = AddControlInput("Second", _ => Arrive(ref second, first));
        Output = AddControlOutput("Out");
    }

    ControlOutput? Arrive(ref bool own, bool other)
    {
        own = true;
        if (!other) return null;
        first = second = false;
        return Output;
    }
}

/// <summary>Closes the screen, so that the scene can be changed unseen, and opens it when that may be shown.</summary>
public sealed class TransitionStoryTimeUnit : Node
{
    GraphRunner? GraphReference;
    bool continueEntered, startAnimFinished;

    public ControlInput StartInput { get; private set; } = null!;

    public ControlInput ContinueInput { get; private set; } = null!;

    public ControlOutput OnComplete { get; private set; } = null!;

    public ControlOutput OnBlack { get; private set; } = null!;

    protected override void Definition()
    {
        StartInput = AddControlInput("Start", Start);
        ContinueInput = AddControlInput("Continue", Continue);
        OnComplete = AddControlOutput("OnComplete");
        OnBlack = AddControlOutput("OnBlack");
    }

    ControlOutput? Start(Flow flow)
    {
        GraphReference = flow.Graph;
        SceneTransitionManager screen = SceneTransitionManager.Instance!;
        switch (screen.State)
        {
            case TransitionState.AnimateOutDone:
                Close();
                break;
            case TransitionState.AnimateOutStart:
                screen.OnSceneTransitionStateChanged += WaitForOther;
                break;
            default:
                screen.AnimateTransition(true, Close);
                break;
        }

        return null;

        void WaitForOther(TransitionState state)
        {
            if (state != TransitionState.AnimateOutDone) return;
            screen.OnSceneTransitionStateChanged -= WaitForOther;
            Close();
        }
    }

    ControlOutput? Continue(Flow flow)
    {
        continueEntered = true;
        if (startAnimFinished) Open();
        return null;
    }

    void Close()
    {
        if (continueEntered) Open();
        startAnimFinished = true;
    }

    void Open()
    {
        GraphReference?.Trigger(OnBlack);
        SceneTransitionManager.Instance!.AnimateTransition(false, () => GraphReference?.Trigger(OnComplete));
    }
}
