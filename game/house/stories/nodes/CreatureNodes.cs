namespace Mollips;

/// <summary>The story takes its creatures; the player only watches from now on.</summary>
public sealed class SetupAnimalUnit : BaseUnit
{
    public ValueInput<List<Animal>> AnimalsInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalsInput = AddValueInput<List<Animal>>("Animals");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        TouchControls.Instance!.ToggleCameraDrag(false);
        TouchControls.Instance.EnableTouches(false);
        List<Animal> animals = AnimalsInput.Read(flow);
        if (animals.Count == 0) return OnComplete;
        StoryTimeManager.Instance!.Stage.HideOthers(animals);
        StoryTimeManager.Instance.SetupAnimals(animals, OnActionComplete);
        return null;
    }
}

/// <summary>A step for one creature.</summary>
public abstract class AnimalUnit : BaseUnit
{
    public ValueInput<Animal> AnimalInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalInput = AddValueInput<Animal>("Animal");
    }
}

/// <summary>
/// A step that takes a kid or an adult somewhere. When nothing comes of it, the story goes on after a while all the same.
/// </summary>
public abstract class MovementUnit : AnimalUnit
{
    int movement;

    public ValueInput<Vector3> TargetInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetInput = AddValueInput<Vector3>("Target");
    }

    protected GrownAnimal ReadGrownAnimal(Flow flow) => AnimalInput.Read(flow) as GrownAnimal
        ?? throw new GraphError("Animal must be GrownAnimal (Adult or Kid) in order to be able to jump!");

    /// <returns>To be told whether it has arrived.</returns>
    protected Action<bool> GoOnAfter(float seconds)
    {
        int mine = ++movement;
        StoryTimeManager.Instance!.DelayedInvoke(seconds, GoOn);
        return success =>
        {
            if (success) GoOn();
        };

        void GoOn()
        {
            if (mine != movement) return;
            movement++;
            OnActionComplete();
        }
    }

    /// <summary>As long as the slowest walker takes, and a little more.</summary>
    protected static float TimeFor(Animal animal, Vector3 target)
    {
        const float Slowest = 2, More = 3;
        return (Vector3.Distance(animal.Transform.Position, target) / Slowest) + More;
    }
}

/// <summary>The story makes a baby tired.</summary>
public sealed class MakeBabySleepAfterStoryTimeStoryTimeUnit : BaseUnit
{
    public ValueInput<Baby> BabyInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        BabyInput = AddValueInput<Baby>("Baby");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        Baby baby = BabyInput.Read(flow);
        baby.AddOnStoryTimeEndCallback(baby.StartSleeping);
        return OnComplete;
    }
}

/// <summary>Walks somewhere. Speed 1 is a run, below 0 everybody has their own pace.</summary>
public sealed class MoveStoryTimeUnit : MovementUnit
{
    public ValueInput<bool> DoAnimateInput { get; private set; } = null!;

    public ValueInput<float> SpeedInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        DoAnimateInput = AddValueInput("Do Animate?", true);
        SpeedInput = AddValueInput("Speed", -1f);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        GrownAnimal animal = ReadGrownAnimal(flow);
        Vector3 target = TargetInput.Read(flow);
        bool animate = DoAnimateInput.Read(flow);
        float speed = SpeedInput.Read(flow);
        animal.WalkTo(target, GoOnAfter(TimeFor(animal, target)), animate, staticPosition: true, speed);
        return null;
    }
}

/// <summary>Runs somewhere while the player can see it; else it is there at once.</summary>
public sealed class MoveOrTeleportStoryTimeUnit : MovementUnit
{
    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        GrownAnimal animal = ReadGrownAnimal(flow);
        Vector3 target = TargetInput.Read(flow);
        if (!animal.skeletonAnimation.IsVisible)
        {
            animal.Transform.Position = TeleportStoryTimeUnit.FindFloor(target);
            return OnComplete;
        }

        animal.WalkTo(target, GoOnAfter(TimeFor(animal, target)), animate: true, staticPosition: true, movementSpeed: 1);
        return null;
    }
}

/// <summary>Stands on the floor below a place at once.</summary>
public sealed class TeleportStoryTimeUnit : AnimalUnit
{
    public ValueInput<Vector3> TargetInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        TargetInput = AddValueInput<Vector3>("Target");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        const float AboveFloor = 0.18f;
        Animal animal = AnimalInput.Read(flow);
        Vector3 target = FindFloor(TargetInput.Read(flow));

        // Who has played an animation has no legs until it walks.
        if (animal is GrownAnimal grown) grown.EnableDisableNavmeshAgent(true);
        if (animal is GrownAnimal && animal.Get<WalkAgent>() is { } agent && agent.Warp(target)) return OnComplete;
        animal.Transform.Position = target + new Vector3(0, AboveFloor, 0);
        return OnComplete;
    }

    /// <summary>Where something that falls from above would land; the floor may have a hole in a room that sleeps.</summary>
    public static Vector3 FindFloor(Vector3 target)
    {
        Vector3 above = target with { Y = 50 };
        bool hits = Query.Ray(above, -Vector3.UnitY, float.PositiveInfinity, 1 << Layers.Background, triggers: false, out Hit hit);
        Vector3 place = hits ? hit.Point : target;
        return place with { Y = Floor.HeightAt(place.Z) };
    }
}

/// <summary>Jumps to a place, also above the floor.</summary>
public sealed class JumpStoryTimeUnit : MovementUnit
{
    protected override ControlOutput? Enter(Flow flow)
    {
        const float LongestJump = 4;
        base.Enter(flow);
        GrownAnimal animal = ReadGrownAnimal(flow);
        Vector3 target = TargetInput.Read(flow);
        animal.Jump(
            target,
            time: -1,
            height: -1,
            instantStart: false,
            JumpLandingType.Instant,
            GoOnAfter(LongestJump),
            landingCallback: null,
            "M2-pet-jump-from floor",
            "M2-pet-land-on-floor");
        return null;
    }
}

/// <summary>Who lies in a bed or flies has no shadow on the floor.</summary>
public sealed class ActivateShadowStoryTimeUnit : AnimalUnit
{
    public ValueInput<bool> ActivateShadowInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ActivateShadowInput = AddValueInput("Activate Shadow", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        AnimalInput.Read(flow).ActivateShadow(ActivateShadowInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>Without its legs a creature can be moved through the air; before it walks it needs them again.</summary>
public sealed class DisableEnableNavMeshAgentStoryTimeUnit : BaseUnit
{
    public ValueInput<GrownAnimal> AnimalInput { get; private set; } = null!;

    public ValueInput<bool> EnableInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalInput = AddValueInput<GrownAnimal>("Animal");
        EnableInput = AddValueInput("Enable", true);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        AnimalInput.Read(flow).EnableDisableNavmeshAgent(EnableInput.Read(flow));
        return OnComplete;
    }
}
