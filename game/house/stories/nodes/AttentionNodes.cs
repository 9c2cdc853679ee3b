namespace Mollips;

/// <summary>The eyes turn to a place.</summary>
public sealed class LookAtWithEyesStoryTimeUnit : AnimalUnit
{
    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionInput = AddValueInput<Vector3>("Position");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        AnimalInput.Read(flow).LookAtWithEyes(PositionInput.Read(flow), enable: true);
        return OnComplete;
    }
}

/// <summary>Changes nothing: bodies turn with their animations.</summary>
public sealed class LookAtWithBodyStoryTime : AnimalUnit
{
    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionInput = AddValueInput<Vector3>("Position");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        AnimalInput.Read(flow);
        PositionInput.Read(flow);
        return OnComplete;
    }
}

/// <summary>The eyes look where the animation says.</summary>
public sealed class StopLookStoryTimeAction : AnimalUnit
{
    protected override ControlOutput? Enter(Flow flow)
    {
        AnimalInput.Read(flow).StopFollowWithEyes();
        return OnComplete;
    }
}

/// <summary>The eyes follow something until they are told to stop.</summary>
public sealed class FollowWithEyesUntilStoryTimeUnit : BaseDoUntilUnit
{
    bool stopEntered, startEntered;
    Animal? animal;

    public ValueInput<Animal> AnimalInput { get; private set; } = null!;

    public ValueInput<SceneObject> ObjectToFollowInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalInput = AddValueInput<Animal>("Animal");
        ObjectToFollowInput = AddValueInput<SceneObject>("Object to Follow");
    }

    protected override ControlOutput? StartInputEnter(Flow flow)
    {
        startEntered = true;
        if (stopEntered) return OnComplete;
        animal = AnimalInput.Read(flow);
        animal.StartFollowWithEyes(ObjectToFollowInput.Read(flow).Transform);
        return null;
    }

    protected override ControlOutput? StopInputEnter(Flow flow)
    {
        stopEntered = true;
        if (animal == null || !startEntered) return null;
        animal.StopFollowWithEyes();
        return OnComplete;
    }
}

/// <summary>Changes nothing: bodies turn with their animations.</summary>
public sealed class FollowWithBodyStoryTimeUnit : BaseDoUntilUnit
{
    bool stopEntered;
    Animal? animal;

    public ValueInput<Animal> AnimalInput { get; private set; } = null!;

    public ValueInput<SceneObject> ObjectToFollowInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalInput = AddValueInput<Animal>("Animal");
        ObjectToFollowInput = AddValueInput<SceneObject>("Object to Follow");
    }

    protected override ControlOutput? StartInputEnter(Flow flow)
    {
        if (stopEntered) return OnComplete;
        animal = AnimalInput.Read(flow);
        ObjectToFollowInput.Read(flow);
        return null;
    }

    protected override ControlOutput? StopInputEnter(Flow flow)
    {
        stopEntered = true;
        return animal == null ? null : OnComplete;
    }
}

/// <summary>Says something with a picture in a bubble.</summary>
public sealed class ShowDialogBubbleStoryTimeUnit : AnimalUnit
{
    public ValueInput<float> TimeInput { get; private set; } = null!;

    public ValueInput<EmoticonItem> EmoticonItemInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TimeInput = AddValueInput("Time", 1f);
        EmoticonItemInput = AddValueInput<EmoticonItem>("Emoticon Item");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        AnimalInput.Read(flow).ShowBubble(EmoticonItemInput.Read(flow), TimeInput.Read(flow), OnActionComplete);
        return null;
    }
}

/// <summary>Talks or listens for a while.</summary>
public sealed class ShowDialogStoryTimeUnit : AnimalUnit
{
    public ValueInput<float> TimeInput { get; private set; } = null!;

    public ValueInput<Direction> DirectionInput { get; private set; } = null!;

    public ValueInput<DialogItem> DialogItemInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TimeInput = AddValueInput("Time", 1f);
        DirectionInput = AddValueInput("Direction", Direction.Left);
        DialogItemInput = AddValueInput<DialogItem>("Dialog Item");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        Animal animal = AnimalInput.Read(flow);
        animal.PlayDialog(DialogItemInput.Read(flow), DirectionInput.Read(flow), TimeInput.Read(flow), OnActionComplete);
        return null;
    }
}
