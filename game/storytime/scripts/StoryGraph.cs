namespace Mollips;

/// <summary>
/// Makes the graph of a story from its script. The actors are called, the screen opens, and a clock enters each moment when it has come.
/// It never waits for what has been begun before, so no story can stand still.
/// </summary>
public sealed class StoryGraph
{
    readonly StoryActions actions;
    ControlOutput last;
    Sequence? present;
    float time;

    /// <summary>When the clock stood at 0. It rests while the screen is dark.</summary>
    double begin;
    bool isResting = true;

    public StoryGraph(Script script)
    {
        actions = new StoryActions(Graph, script);
        SetupAnimalUnit setup = new();
        setup.Port<ValueInput>("Animals").ConnectTo(actions.Everybody);
        Graph.Start.ConnectTo(InOrder([.. Begin(script, ScriptMoment.Stage.Before), setup.Port<ControlInput>("In")]));
        ScriptMoment? opening = script.Moments.Find(static moment => moment.When == ScriptMoment.Stage.Dark);
        last = Darken(setup.Port<ControlOutput>("OnComplete"), InOrder([.. (opening?.Actions ?? []).Select(actions.Begin)]));
        foreach (ScriptMoment moment in script.Moments.OrderBy(static moment => moment.Time))
        {
            switch (moment.When)
            {
                case ScriptMoment.Stage.Open: Play(moment); break;
                case ScriptMoment.Stage.Dark when moment != opening: ChangeScene(moment.Time, InOrder([.. moment.Actions.Select(actions.Begin)])); break;
                case ScriptMoment.Stage.End: ChangeScene(moment.Time, End(script)); break;
            }
        }

        Graph.On(StoryTimeManager.SkipEvent).ConnectTo(End(script));
    }

    public Graph Graph { get; } = new();

    static ControlInput InOrder(params ControlInput[] all)
    {
        Sequence sequence = new();
        foreach (ControlInput next in all) sequence.AddBranch().ConnectTo(next);
        return sequence.Input;
    }

    IEnumerable<ControlInput> Begin(Script script, ScriptMoment.Stage stage) => script.Moments
        .Where(moment => moment.When == stage).SelectMany(static moment => moment.Actions).Select(actions.Begin);

    void Play(ScriptMoment moment)
    {
        if (present is null || moment.Time > time)
        {
            present = new Sequence();
            WaitUntil(moment.Time).ConnectTo(present.Input);
            last = present.AddBranch();
        }

        foreach (ScriptAction action in moment.Actions) present.AddBranch().ConnectTo(actions.Begin(action));
    }

    void ChangeScene(float at, ControlInput unseen)
    {
        last = Darken(WaitUntil(at), unseen);
        present = null;
        isResting = true;
    }

    /// <summary>Does something while the screen is closed, and goes on when it has opened again.</summary>
    static ControlOutput Darken(ControlOutput from, ControlInput unseen)
    {
        TransitionStoryTimeUnit screen = new();
        from.ConnectTo(InOrder(screen.Port<ControlInput>("Start"), screen.Port<ControlInput>("Continue")));
        screen.Port<ControlOutput>("OnBlack").ConnectTo(unseen);
        return screen.Port<ControlOutput>("OnComplete");
    }

    ControlInput End(Script script)
    {
        EndStoryTimeUnit end = new();
        end.Port<ValueInput>("Animals").ConnectTo(actions.Everybody);
        return InOrder([.. Begin(script, ScriptMoment.Stage.End), end.Port<ControlInput>("In")]);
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
