namespace Mollips;

/// <summary>
/// Makes the graph of a story from its script. The actors are called, the screen opens, and a clock enters each moment when it has come.
/// It never waits for what has been begun before, so no story can stand still.
/// </summary>
public sealed class StoryGraph
{
    readonly Script script;
    readonly StoryValues values;
    readonly StoryActions actions;

    /// <summary>Where the next moment is connected, and the one before it with its time.</summary>
    ControlOutput last;
    Sequence? present;
    float time;

    /// <summary>When the clock stood at 0. It rests while the screen is dark.</summary>
    double begin;
    bool isResting = true;

    public StoryGraph(Script script)
    {
        this.script = script;
        values = new StoryValues(Graph, script);
        actions = new StoryActions(values);
        SetupAnimalUnit setup = new();
        setup.Port<ValueInput>("Animals").ConnectTo(values.Everybody);
        Graph.Start.ConnectTo(InOrder([.. Begin(ScriptMoment.Stage.Before), setup.Port<ControlInput>("In")]));
        ScriptMoment? opening = script.Moments.Find(static moment => moment.When == ScriptMoment.Stage.Dark);
        last = Darken(setup.Port<ControlOutput>("OnComplete"), InOrder([.. Begin(opening?.Actions ?? [])]));
        foreach (ScriptMoment moment in script.Moments.OrderBy(static moment => moment.Time))
        {
            if (moment == opening || moment.When == ScriptMoment.Stage.Before) continue;
            if (moment.When == ScriptMoment.Stage.Open) Play(moment);
            else ChangeScene(moment.Time, moment.When == ScriptMoment.Stage.End ? End() : InOrder([.. Begin(moment.Actions)]));
        }

        Graph.On(StoryTimeManager.SkipEvent).ConnectTo(End());
    }

    public Graph Graph { get; } = new();

    static ControlInput InOrder(params ControlInput[] all)
    {
        Sequence sequence = new();
        foreach (ControlInput next in all) sequence.AddBranch().ConnectTo(next);
        return sequence.Input;
    }

    /// <summary>Does something while the screen is closed, and goes on when it has opened again.</summary>
    static ControlOutput Darken(ControlOutput from, ControlInput unseen)
    {
        TransitionStoryTimeUnit screen = new();
        from.ConnectTo(InOrder(screen.Port<ControlInput>("Start"), screen.Port<ControlInput>("Continue")));
        screen.Port<ControlOutput>("OnBlack").ConnectTo(unseen);
        return screen.Port<ControlOutput>("OnComplete");
    }

    IEnumerable<ControlInput> Begin(List<ScriptAction> together) => together.Select(actions.Begin);

    IEnumerable<ControlInput> Begin(ScriptMoment.Stage stage) =>
        script.Moments.Where(moment => moment.When == stage).SelectMany(moment => Begin(moment.Actions));

    void Play(ScriptMoment moment)
    {
        if (present is null || moment.Time > time)
        {
            present = new Sequence();
            WaitUntil(moment.Time).ConnectTo(present.Input);
            last = present.AddBranch();
        }

        foreach (ControlInput action in Begin(moment.Actions)) present.AddBranch().ConnectTo(action);
    }

    void ChangeScene(float at, ControlInput unseen)
    {
        last = Darken(WaitUntil(at), unseen);
        present = null;
        isResting = true;
    }

    ControlInput End()
    {
        EndStoryTimeUnit end = new();
        end.Port<ValueInput>("Animals").ConnectTo(values.Everybody);
        return InOrder([.. Begin(ScriptMoment.Stage.End), end.Port<ControlInput>("In")]);
    }

    /// <summary>What is late by a part of a frame does not make the rest late.</summary>
    ControlOutput WaitUntil(float next)
    {
        float from = time;
        bool wasResting = isResting;
        DelayStoryTimeAction delay = new();
        delay.Port<ValueInput>("Time").ConnectTo(_ =>
        {
            if (wasResting) begin = Time.Now - from;
            return (float)(begin + next - Time.Now);
        });
        last.ConnectTo(delay.Port<ControlInput>("In"));
        time = next;
        isResting = false;
        return delay.Port<ControlOutput>("OnComplete");
    }
}
