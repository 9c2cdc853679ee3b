namespace Mollips;

/// <summary>Shows or hides something.</summary>
public sealed class ActivateObjectStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> GameObjectInput { get; private set; } = null!;

    public ValueInput<bool> SetActiveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        GameObjectInput = AddValueInput<SceneObject>("Game Object");
        SetActiveInput = AddValueInput("Set Active", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        GameObjectInput.Read(flow).SetActive(SetActiveInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>Brings something along that goes when the story ends.</summary>
public sealed class SpawnObjectStoryTimeUnit : BaseUnit
{
    public ValueInput<Template?> ObjectInput { get; private set; } = null!;

    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    public ValueInput<Vector3> RotationInput { get; private set; } = null!;

    public ValueInput<Vector3> ScaleInput { get; private set; } = null!;

    public ValueInput<bool> IsActiveInput { get; private set; } = null!;

    public ValueOutput<SceneObject> SpawnedOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ObjectInput = AddValueInput<Template?>("Object");
        PositionInput = AddValueInput("Position", Vector3.Zero);
        RotationInput = AddValueInput("Rotation", Vector3.Zero);
        ScaleInput = AddValueInput("Scale", Vector3.One);
        IsActiveInput = AddValueInput("Is Active", true);
        SpawnedOutput = AddValueOutput<SceneObject>("Spawned");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SceneObject spawned = StoryTimeManager.Instance!.Stage.SpawnObject(
            ObjectInput.Read(flow), PositionInput.Read(flow), RotationInput.Read(flow), ScaleInput.Read(flow));
        spawned.SetActive(IsActiveInput.Read(flow));
        SpawnedOutput.Write(flow, spawned);
        return OnComplete;
    }
}

/// <summary>Takes something away.</summary>
public sealed class DespawnObjectStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> ObjectInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ObjectInput = AddValueInput<SceneObject>("Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        StoryTimeManager.Instance!.Stage.DespawnObject(ObjectInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>Creatures walk round something, or through where it stands.</summary>
public sealed class EnableNavMeshObstacleStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> ObjectInput { get; private set; } = null!;

    public ValueInput<bool> EnableInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ObjectInput = AddValueInput<SceneObject>("Object");
        EnableInput = AddValueInput("Enable", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        bool isInTheWay = EnableInput.Read(flow);
        foreach (WalkObstacle obstacle in ObjectInput.Read(flow).GetAllInChildren<WalkObstacle>()) obstacle.Enabled = isInTheWay;
        return OnComplete;
    }
}

/// <summary>Lets small pictures fly, or no more of them.</summary>
public sealed class PlayParticlesStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> ParticlesInput { get; private set; } = null!;

    public ValueInput<bool> OnOffInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ParticlesInput = AddValueInput<SceneObject>("Particles");
        OnOffInput = AddValueInput("On/Off", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        bool isOn = OnOffInput.Read(flow);
        foreach (Effect effect in ParticlesInput.Read(flow).GetAllInChildren<Effect>())
        {
            if (isOn) effect.Play();
            else effect.Stop();
        }

        return OnComplete;
    }
}

/// <summary>Lets the animator of something play, or holds it. The story does not go on from here.</summary>
public sealed class PlayAnimatorStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> ObjectInput { get; private set; } = null!;

    public ValueInput<bool> AnimationActiveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ObjectInput = AddValueInput<SceneObject>("Door open amount");
        AnimationActiveInput = AddValueInput("Animation active", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        ObjectInput.Read(flow).Get<Animator>()!.Enabled = AnimationActiveInput.Read(flow);
        return null;
    }
}

/// <summary>Puts something there that the house places after a story, for this story only. What is there already stays.</summary>
public sealed class SpawnRequiredItemStoryTimeUnit : BaseUnit
{
    public ValueInput<UnlockableItemReference> ItemInput { get; private set; } = null!;

    public ValueInput<bool> IsActiveInput { get; private set; } = null!;

    public ValueOutput<SceneObject> SpawnedObjectOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ItemInput = AddValueInput<UnlockableItemReference>("Item");
        IsActiveInput = AddValueInput("Is Active", true);
        SpawnedObjectOutput = AddValueOutput<SceneObject>("Spawned Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        UnlockableItemReference item = ItemInput.Read(flow);
        if (item.Item is null) throw new GraphError($"the house places no {item.name}");
        SceneObject? spawned = UnlockableItemManager.Instance!.SpawnItem(item.name, item.Item, spawnedDuringStoryTime: true);
        if (spawned is null) throw new GraphError($"{item.name} cannot be placed");
        spawned.SetActive(IsActiveInput.Read(flow));
        SpawnedObjectOutput.Write(flow, spawned);
        return OnComplete;
    }
}

/// <summary>Takes away what the house has placed.</summary>
public sealed class DespawnUnlockableItemStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> ItemInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ItemInput = AddValueInput<SceneObject>("Item");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        UnlockableItemManager.Instance!.DespawnItem(ItemInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>Opens or closes a door, as far as one likes.</summary>
public sealed class OpenCloseDoorStoryTimeUnit : BaseUnit
{
    public ValueInput<float> DoorOpenAmountInput { get; private set; } = null!;

    public ValueInput<SceneObject> DoorInput { get; private set; } = null!;

    public ValueInput<float> TimeInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        DoorOpenAmountInput = AddValueInput("Door open amount", 0f);
        DoorInput = AddValueInput<SceneObject>("Door");
        TimeInput = AddValueInput("Time", 1f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        float amount = DoorOpenAmountInput.Read(flow), time = TimeInput.Read(flow);
        SceneObject door = DoorInput.Read(flow);
        base.Enter(flow);
        if (!door.IsActive) door.SetActive(true);
        AnimatedDoor swing = door.GetInChildren<AnimatedDoor>() ?? throw new GraphError($"{door} is no door");
        swing.AnimateDoor(amount, time, OnActionComplete);
        return null;
    }
}

/// <summary>Turns the television on or off.</summary>
public sealed class ShowTVStoryTimeUnit : BaseUnit
{
    public ValueInput<bool> ActiveInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ActiveInput = AddValueInput("Active", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        if (ActiveInput.Read(flow)) TVShow.Instance?.Show();
        else TVShow.Instance?.Hide();
        return OnComplete;
    }
}
