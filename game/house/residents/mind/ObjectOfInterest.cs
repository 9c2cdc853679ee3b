namespace Mollips;

/// <summary>One way to use a piece of furniture, a toy, a machine or a food. It stands beside the item's own component.</summary>
public sealed class ObjectOfInterest : AIAction
{
    /// <summary>A base score that outweighs any way through the house: who is tired or hungry always comes.</summary>
    public const int WorthAnyWay = 200;

    /// <summary>A weight of distance with which nobody leaves the player's room for a game.</summary>
    public const float OnlyNearby = -3;

    public int baseScore;

    /// <summary>Added to the score for each unit of distance.</summary>
    public float weight_distance = -1;

    /// <summary>The item that does it; the one on the same object unless set.</summary>
    public ItemBase interestObject = null!;

    public OOI_TYPE objectType;

    /// <summary>The item's own methods for a creature that comes by itself, and for a story.</summary>
    public ItemAction? action, storytimeAction;

    /// <summary>A creature that is dropped on it may use it.</summary>
    public bool canDropIn = true;

    /// <summary>The creature walks there first; else the item lets it come.</summary>
    public bool moveToObjectOnStart;

    /// <summary>From here to where the creature walks; the floor gives the height.</summary>
    public Vector3 pathingOffset;

    /// <summary>A story has locked it.</summary>
    public bool manualDisable;

    readonly Dictionary<GrownAnimal, Action<bool>?> endCallbackDictionary = [];
    string? target;

    /// <summary>Lets a creature use an item.</summary>
    /// <param name="onComplete">Called once, with the creature and whether it worked out, when the use has ended.</param>
    public delegate void ItemAction(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete);

    /// <summary>The name of the item's method, by which the item knows which of its uses is meant.</summary>
    string Target => target ??= action?.Method.Name ?? "";

    public OOI_TYPE GetObjectType() => objectType;

    public override int CalculateUtility(GrownAnimal animal) => baseScore + ScoreChanges(animal)
        + (int)MathF.Floor(Vector3.Distance(Transform.Position, animal.Transform.Position) * weight_distance);

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) =>
        !manualDisable && interestObject.CheckAvailability(animal, Target, checkIntent) && IsInOpenHouse();

    public override Vector3 GetPathingPosition(GrownAnimal animal)
    {
        (float x, float z) = interestObject.GetSlotPositionOffset(animal, Target);
        Vector3 place = Transform.Position + pathingOffset + new Vector3(x, 0, z);
        return place with { Y = Floor.HeightAt(place.Z) };
    }

    public override void DeclareIntent(GrownAnimal animal)
    {
        bool isAvailable = CheckAvailability(animal, checkIntent: true);
        Trace($"{animal.GetAnimalKey()} Declaring Intent to {interestObject.itemTag} (availability: {isAvailable}).");
        if (isAvailable) interestObject.DeclareIntent(animal, Target);
    }

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback)
    {
        endCallbackDictionary[animal] = callback;
        if (canDropIn && animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging)
        {
            Trace($"{animal.GetAnimalKey()} Dragged to Start Action With {interestObject.itemTag}.");
            Use(animal, hasArrived: true);
        }
        else if (moveToObjectOnStart)
        {
            Trace($"{animal.GetAnimalKey()} Pathing To Start Action With {interestObject.itemTag}.");
            animal.WalkTo(GetPathingPosition(animal), success => Use(animal, success));
        }
        else
        {
            Trace($"{animal.GetAnimalKey()} In Place To Start Action With {interestObject.itemTag}.");
            Use(animal, hasArrived: true);
        }
    }

    /// <summary>The item has let the creature go. Only a success changes its needs.</summary>
    public override void EndAction(GrownAnimal? animal, bool success)
    {
        if (animal == null) return;
        try
        {
            if (success)
            {
                foreach (AnimalNeedKVP change in parameterChanges) animal.ChangeNeedValue(change.need, change.value);
            }

            Trace($"{animal.GetAnimalKey()} End With {interestObject.itemTag} (success: {success}), Removing Intent.");
            interestObject.RemoveIntent(animal);
            if (animal.interactingItem is { } current && current != interestObject)
            {
                Log.Warning(
                    "OoI Action ended when current item was different from the ended one. "
                    + $"Current: {current.Name}, ended: {interestObject.Name}");
            }
            else
            {
                Release(animal);
            }
        }
        catch (Exception e)
        {
            Log.Error($"Caught Exception: {e.Message} \nStack trace: {e.StackTrace}");
            Release(animal);
        }

        // Whoever started it waits for this, whatever went wrong.
        if (endCallbackDictionary.Remove(animal, out Action<bool>? callback)) callback?.Invoke(success);
    }

    /// <summary>A story lets a creature use it: at once, without a test whether it is free and without a walk.</summary>
    public void StartStorytimeObjectInteraction(GrownAnimal animal, Action<bool>? callback)
    {
        if (storytimeAction is null || !interestObject.IsActiveAndEnabled)
        {
            Log.Error($"{interestObject.Name} cannot be used in a story, so the story goes on without it.");
            callback?.Invoke(false);
            return;
        }

        endCallbackDictionary[animal] = callback;
        storytimeAction(animal, EndAction);
    }

    /// <summary>Nobody may use it until it is unlocked, and who does so now has to stop.</summary>
    public void LockAction(Action? callback)
    {
        manualDisable = true;
        interestObject.InterruptAll(instant: false, Target, callback);
    }

    public void UnlockAction(Action? callback)
    {
        manualDisable = false;
        callback?.Invoke();
    }

    protected override void Wake() => interestObject ??= Get<ItemBase>()!;

    static void Release(GrownAnimal animal)
    {
        if (animal.behaviourState != GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual) animal.animalAI.currentAction = null;
        animal.interactingItem = null;
    }

    static void Trace(string message) => TraceLogging.Log(TraceLogging.LogPrio.LOW, typeof(ObjectOfInterest), message);

    void Use(GrownAnimal animal, bool hasArrived)
    {
        Trace($"{animal.GetAnimalKey()} Phase 2 with {interestObject.itemTag} (success: {hasArrived}).");
        if (!hasArrived || !interestObject.CheckAvailability(animal, Target, checkIntent: false) || !IsInOpenHouse())
        {
            EndAction(animal, false);
            return;
        }

        Trace($"{animal.GetAnimalKey()} Available With {interestObject.itemTag}, Removing Intent.");
        try
        {
            interestObject.RemoveIntent(animal);
            action?.Invoke(animal, EndAction);
        }
        catch (Exception e)
        {
            Log.Exception(e, interestObject, Target);
            EndAction(animal, false);
        }
    }

    bool IsInOpenHouse()
    {
        Bounds area = HouseController.Instance!.activeAreaConfiner.WorldBounds;
        Vector3 place = interestObject.Transform.Position;
        bool isOnFloor = place.Z >= Floor.Front;
        return isOnFloor && place.X >= area.Min.X && place.X <= area.Max.X && place.Y >= area.Min.Y && place.Y <= area.Max.Y;
    }
}
