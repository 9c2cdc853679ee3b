namespace Mollips;

/// <summary>A place on an item where one creature can be.</summary>
public class Slot
{
    public int ID;

    /// <summary>What the item's skeleton shows while the place is in use.</summary>
    public string animationName = "";

    /// <summary>The bone of the item's skeleton that carries the place; empty for the item itself.</summary>
    public string bone = "";

    public Vector3 positionOffset;

    /// <summary>A creature that comes walking jumps in, and out again.</summary>
    public bool jumpIn;

    /// <summary>A creature that is dropped on the item flies in.</summary>
    public bool dropIn;

    /// <summary>Who takes it stops talking.</summary>
    public bool endSpeechBubble;

    /// <summary>Where the creature stood when it came: it jumps back there.</summary>
    public Vector3 originalAnimalPos;

    /// <summary>Told once when the use has ended.</summary>
    public Action<GrownAnimal, bool>? onComplete;

    /// <summary>The creature was taken away: it does not get out by itself.</summary>
    public bool interruptIsInstant;

    /// <summary>Ends what is done here and lets the creature out; none when nobody is here or it is on its way out.</summary>
    public Action<bool>? leave;

    /// <summary>Who is on the way here.</summary>
    public GrownAnimal? intendedAnimal { get => field.Living(); set; }

    public GrownAnimal? activeAnimal { get => field.Living(); set; }

    /// <summary>Takes the place for a creature.</summary>
    public void SetUpSlot(GrownAnimal animal, Vector3 originalPos, Action<GrownAnimal, bool>? completionCallback)
    {
        activeAnimal = animal;
        intendedAnimal = null;
        onComplete = completionCallback;
        originalAnimalPos = originalPos;
        interruptIsInstant = false;
        if (endSpeechBubble) animal.HideBubble(instant: false, null);
    }

    /// <summary>Nobody is here.</summary>
    /// <param name="animal">Who asks.</param>
    /// <param name="checkIntent">Reserved for somebody else counts as taken.</param>
    public bool IsFreeFor(GrownAnimal? animal, bool checkIntent) =>
        activeAnimal is null && (!checkIntent || intendedAnimal is null || intendedAnimal == animal);

    public void RemoveIntent(GrownAnimal animal)
    {
        if (intendedAnimal == animal) intendedAnimal = null;
    }

    /// <summary>It is here, and not on its way out.</summary>
    public bool Holds(GrownAnimal animal) => activeAnimal == animal && leave is not null;

    /// <summary>Where it is in the world.</summary>
    public Vector3 PlaceOn(Transform item, SkeletonRenderer? skeleton) =>
        (bone != "" && skeleton != null ? skeleton.BonePosition(bone) : item.Position) + positionOffset;

    /// <summary>The end of a use: tells whoever waits for it, then the place is free.</summary>
    public void End(bool success)
    {
        if (activeAnimal is not { } animal) return;
        onComplete?.Invoke(animal, success);
        activeAnimal = null;
    }
}
