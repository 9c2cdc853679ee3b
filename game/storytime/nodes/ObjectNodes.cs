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
        SceneObject spawned = StoryTimeManager.Instance!.SpawnObject(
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
        StoryTimeManager.Instance!.DespawnObject(ObjectInput.Read(flow));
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
