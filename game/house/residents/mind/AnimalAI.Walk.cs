using static Mollips.GrownAnimal;

namespace Mollips;

/// <content>How it gets where it wants to be.</content>
public sealed partial class AnimalAI
{
    /// <summary>Units per second. Unless it is told a speed, chance picks one, up to the highest for so long a way.</summary>
    const float SPEED_LOW = 2, SPEED_HIGH = 6, HighestOnShortWay = 4, HighestOnLongWay = 5.1f;

    /// <summary>How near to open ground a walk's target must be, and how far off it a walker finds back.</summary>
    const float NearArea = 0.25f, BackToArea = 5;

    /// <summary>Seconds between two small steps to the front.</summary>
    const float NudgeTime = 1;

    /// <summary>Told once whether the walk has arrived.</summary>
    public Action<bool>? movementCallback;

    readonly WalkPath path = new();
    bool staticTarget, updateMovementAnimation, isUnderWay, movementOvershootFlag;
    Vector3 initialMovementPostition;
    float movementNudgeTimer;
    int framesWalked;

    /// <summary>Which one it shows on its way: -1 for the left, 1 for the right.</summary>
    float side = 1;

    /// <summary>Sets out for a point of the floor. False when there is no way.</summary>
    /// <param name="speed">A share of the highest speed; 0 or less for a pace by chance.</param>
    public bool SetDestination(Vector3 destination, bool animate, bool staticPosition, float speed)
    {
        staticTarget = staticPosition;
        updateMovementAnimation = animate;
        isUnderWay = false;
        navigation_agent.Enabled = true;
        Vector3 above = destination with { Y = 50 };
        if (Query.Ray(above, -Vector3.UnitY, float.PositiveInfinity, 1 << Layers.Background, triggers: false, out Hit hit))
        {
            destination = hit.Point;
        }

        if (!navigation_agent.ComputePath(destination, path))
        {
            StepForward(0);
            navigation_agent.ComputePath(destination, path);
        }

        switch (path.State)
        {
            case PathState.Invalid:
                if (currentAction is { } action) Log.Warning($"{animal.Name} - {action.Name} target:{destination} - PathInvalid");
                return false;
            case PathState.Partial:
                Log.Error($"{animal.Name} - PathPartial");
                return false;
        }

        if (!navigation_agent.Take(path))
        {
            StepForward(0.5f);
            if (!navigation_agent.Take(path)) return false;
        }

        movementOvershootFlag = false;
        initialMovementPostition = animal.Transform.Position;
        movementNudgeTimer = NudgeTime;
        ChangeMovementSpeed(speed);
        return true;
    }

    /// <summary>Stops the walk, which counts as failed.</summary>
    public void InterruptMovement(bool instant, Action? callback)
    {
        if (animal.behaviourState != ANIMAL_BEHAVIOUR_STATE.Manual) currentAction = null;
        if (navigation_agent.PathState != PathState.Complete)
        {
            if (Walking.Nearest(animal.Transform.Position, BackToArea, out Vector3 ground)) navigation_agent.Warp(ground);
            else animal.Transform.Position = Vector3.Zero;
        }

        // Whoever does something else at once must not slide along with it.
        if (instant) navigation_agent.Halt();
        else navigation_agent.ResetPath();
        GiveUpWalk();
        animal.movementController.End(instant, callback);
    }

    /// <summary>Tells whoever sent it on its way that it will not arrive.</summary>
    public void GiveUpWalk()
    {
        Action<bool>? waiting = movementCallback;
        movementCallback = null;
        waiting?.Invoke(false);
    }

    void ChangeMovementSpeed(float speedOverride)
    {
        if (speedOverride > 0)
        {
            navigation_agent.Speed = MathF.Max(MathF.Min(speedOverride, 1) * SPEED_HIGH, SPEED_LOW);
            return;
        }

        // No pace between a walk and a run.
        const float LongWay = 23, BetweenFrom = 2.4f, BetweenTo = 3.6f, Slower = 0.6f;
        float speed = Chance.Range(SPEED_LOW, navigation_agent.RemainingDistance < LongWay ? HighestOnShortWay : HighestOnLongWay);
        navigation_agent.Speed = speed is >= BetweenFrom and <= BetweenTo ? speed - Slower : speed;
    }

    /// <summary>From where it is onto the floor, so much nearer to the player: a way may begin there.</summary>
    void StepForward(float length)
    {
        Vector3 place = animal.Transform.Position;
        float z = place.Z - length;
        animal.Transform.Position = new Vector3(place.X, Floor.HeightAt(z), z);
    }

    void WatchWalk()
    {
        Vector3 place = animal.Transform.Position;
        isUnderWay |= navigation_agent.DesiredVelocity != Vector3.Zero;
        if (updateMovementAnimation && isUnderWay) ShowPace(place);
        movementNudgeTimer -= Time.Delta;
        if (movementNudgeTimer < 0)
        {
            movementNudgeTimer = NudgeTime;
            animal.Transform.Position = place -= new Vector3(0, 0, 0.01f);
        }

        float remaining = navigation_agent.RemainingDistance;
        if (currentAction is not { } action)
        {
            if (remaining > navigation_agent.StoppingDistance) return;
            if (movementCallback is null) DecideNewAction();
            else Arrive(" Movement Callback (Remaining Distance)");
            return;
        }

        if (remaining < 1) CheckOvershoot(place);
        if (animal.bodyState == ANIMAL_BODY_STATE.Moving) Approach(action, place, remaining);
        FindBackToArea(place);
    }

    /// <summary>Lets its legs go as fast as it does.</summary>
    void ShowPace(Vector3 place)
    {
        WalkController legs = animal.movementController;
        Vector3 velocity = navigation_agent.Velocity, wanted = navigation_agent.DesiredVelocity;
        float desired = wanted.Length(), actual = velocity.Length(), goes = SideOf(velocity), wants = SideOf(wanted);
        if (goes == 0) goes = wants == 0 ? side : wants;
        if (wants == 0) wants = goes;
        side = goes;

        // Who arrives at a run digs its heels in for the last bit. On a short way it may still get faster there.
        const float LastBit = 0.6f, Lag = 0.05f;
        bool isBraking = desired < navigation_agent.Speed * 0.9f && desired < actual + Lag;
        if (isBraking && actual < legs.runSpeed * LastBit) desired = 0;
        legs.stepLength = scaler?.ScaleAtZ(place.Z) ?? 1;
        legs.UpdateMovementAnimation(desired * wants, actual * goes);
    }

    /// <summary>-1 to the left, 1 to the right; 0 into the room or out of it, where the least push would turn it round.</summary>
    static float SideOf(Vector3 way)
    {
        const float Sideways = 0.15f;
        return MathF.Abs(way.X) > Sideways * way.Length() ? MathF.Sign(way.X) : 0;
    }

    /// <summary>Close to the end it may have walked past it.</summary>
    void CheckOvershoot(Vector3 place)
    {
        if (Vector3.Distance(place, initialMovementPostition) <= Vector3.Distance(navigation_agent.Destination, initialMovementPostition))
        {
            return;
        }

        if (movementOvershootFlag)
        {
            Arrive(" Movement Callback (Overshot)");
            return;
        }

        movementOvershootFlag = true;
        initialMovementPostition = place;
    }

    void Approach(AIAction action, Vector3 place, float remaining)
    {
        const float InSight = 7.5f, AtMovingTarget = 1.5f;

        // A look every few frames is soon enough, and all of them together cost less.
        const int LookEvery = 6;
        bool looks = ++framesWalked % LookEvery == 0;
        if (looks && remaining < InSight && animal.interactingItem is null && !action.CheckAvailability(animal, checkIntent: true))
        {
            animal.GetInterrupted(instant: false, null);
            return;
        }

        Vector3 target = navigation_agent.Destination;
        if (staticTarget)
        {
            float near = navigation_agent.StoppingDistance;
            if (MathF.Abs(place.X - target.X) < near && MathF.Abs(place.Z - target.Z) < near)
            {
                Arrive(" Movement Callback (Static Within Stopping Distance)");
            }

            return;
        }

        Vector3 wanted = action.GetPathingPosition(animal);
        if (Vector3.DistanceSquared(wanted, target) >= 1e-10f) SetDestination(wanted, animate: true, staticPosition: false, speed: -1);
        if (navigation_agent.RemainingDistance < AtMovingTarget) Arrive(" Movement Callback (Nonstatic Distance Remaining)");
    }

    void FindBackToArea(Vector3 place)
    {
        if (navigation_agent.PathState == PathState.Complete || Walking.Nearest(place, NearArea, out _)) return;
        if (Walking.Nearest(place, BackToArea, out Vector3 ground)) navigation_agent.Warp(ground);
    }

    void Arrive(string trace)
    {
        Trace(trace);
        movementCallback?.Invoke(true);
    }
}
