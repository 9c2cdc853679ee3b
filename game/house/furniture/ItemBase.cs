using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>
/// A piece of furniture, a machine or a food that creatures use. Its <see cref="ObjectOfInterest"/> components name the methods that
/// let a creature do so; that name is the <c>target</c> by which the item knows which of its uses is meant.
/// </summary>
public abstract partial class ItemBase : Component
{
    /// <summary>Its key in the house; empty for what can never be locked.</summary>
    public string itemTag = "";

    /// <summary>What shows it; the one on its own object unless set.</summary>
    public Renderer? renderer;

    public SkeletonRenderer? skeletonAnimation;

    /// <summary>Hides it until the player opens it.</summary>
    public ItemBox? itemBox;

    /// <summary>Carries the marks on its free places; its own object unless set.</summary>
    public Transform? hintTransform;

    protected const string JumpFromFloor = "M2-pet-jump-from floor", LandOnFloor = "M2-pet-land-on-floor",
        JumpFromSofa = "M2-pet-jump-from-sofa", LandOnSofa = "M2-pet-land-on-sofa";

    bool hintsShown;

    public string savedataUnlockKey => itemTag + "_unlocked";

    /// <summary>Its places are too small to lie in.</summary>
    public virtual bool SleepersSit => false;

    /// <summary>A dragged creature may want to come here: the free places are marked while somebody sees them.</summary>
    protected virtual bool AttractsDragged => false;

    /// <summary>How fast a creature flies in that was dropped on it.</summary>
    protected virtual float DropSpeed => 50;

    Transform HintParent => hintTransform == null ? Transform : hintTransform;

    /// <summary>Reserves the place that this use would take.</summary>
    public abstract void DeclareIntent(GrownAnimal animal, string target);

    public abstract void RemoveIntent(GrownAnimal animal);

    /// <summary>Ends a creature's use; the use then reports its end as always.</summary>
    /// <param name="instant">It leaves at once, without getting out by itself.</param>
    public abstract void Interrupt(GrownAnimal animal, bool instant, Action? callback);

    /// <summary>Ends everybody's use of this kind.</summary>
    public abstract void InterruptAll(bool instant, string target, Action? callback);

    /// <param name="checkIntent">Places that are reserved for somebody else count as taken.</param>
    public abstract bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent);

    /// <summary>Whether a creature may be taken away from here now.</summary>
    public abstract bool CanInterrupt(GrownAnimal animal, bool isDrag);

    /// <summary>From the object that the creature chose to the place it will take, in x and z.</summary>
    public abstract (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target);

    /// <summary>Still in its box.</summary>
    public bool IsLocked() => itemTag != "" && !SavedData.HasKey(savedataUnlockKey);

    public ItemBox? GetItemBox() => itemBox;

    protected override void Wake()
    {
        renderer ??= Get<Renderer>();
        skeletonAnimation ??= Get<SkeletonRenderer>();
        ItemManager.Instance?.AddItemReference(this);
        if (IsLocked() && HouseController.Instance is { } house) Lock(house);
    }

    protected override void Update()
    {
        bool wanted = AttractsDragged;
        if (wanted && !hintsShown && renderer is { IsVisible: true }) ShowHints();
        else if (!wanted && hintsShown) HideHints();
    }

    protected override void OnInvisible() => HideHints();

    protected override void OnDisabled() => HideHints();

    /// <summary>Calls <see cref="Mark"/> for each place that a dragged creature could take.</summary>
    protected virtual void MarkPlaces() { }

    protected void Mark(Slot slot) => HouseController.Instance!.GetItemHint().ShowHint(HintParent, slot, skeletonAnimation);

    /// <summary>Where a creature is when it has taken this place.</summary>
    protected Vector3 PlaceOf(Slot slot) => slot.PlaceOn(Transform, skeletonAnimation);

    /// <summary>Of these places the one nearest to a creature, or none.</summary>
    protected T? Nearest<T>(IEnumerable<T> slots, GrownAnimal animal) where T : Slot =>
        slots.MinBy(slot => Vector3.DistanceSquared(PlaceOf(slot), animal.Transform.Position));

    /// <summary>A point on the floor before it.</summary>
    protected Vector3 InFront(float distance, float aside = 0)
    {
        Vector3 place = Transform.Position + new Vector3(aside, 0, -distance);
        return place with { Y = Floor.HeightAt(place.Z) };
    }

    /// <summary>A creature jumps into a place, or flies in when it was dropped. Where neither is meant to be it is there already.</summary>
    /// <param name="wayOut">How far in front of the item one gets out that was dropped.</param>
    /// <param name="onLanding">Its weight is on the place.</param>
    protected void GetIn(
        Slot slot, GrownAnimal animal, float wayOut, Action<bool> arrive, string landingSound = LandOnFloor, Action? onLanding = null)
    {
        bool isDropped = animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging;
        if (slot.jumpIn && !isDropped)
        {
            Jump(animal, PlaceOf(slot), arrive, JumpFromFloor, landingSound, onLanding);
        }
        else if (slot.dropIn && isDropped)
        {
            slot.originalAnimalPos = InFront(wayOut);
            animal.DropInto(PlaceOf(slot), Land, DropSpeed);
        }
        else
        {
            arrive(true);
        }

        void Land(bool success)
        {
            onLanding?.Invoke();
            arrive(success);
        }
    }

    protected static void Jump(GrownAnimal animal, Vector3 to, Action<bool> then, string jumpSound = JumpFromFloor,
        string landingSound = LandOnFloor, Action? onLanding = null) =>
        animal.Jump(to, time: -1, height: -1, instantStart: false, JumpLandingType.Instant, then, onLanding, jumpSound, landingSound);

    /// <summary>Lets everybody in these places stop what they do, each in its own time.</summary>
    protected static void InterruptUsers(IEnumerable<Slot> slots)
    {
        foreach (Slot slot in slots) slot.activeAnimal?.GetInterrupted(instant: false, null);
    }

    void ShowHints()
    {
        hintsShown = true;
        MarkPlaces();
    }

    void HideHints()
    {
        if (!hintsShown) return;
        hintsShown = false;
        if (HouseController.Instance is { } house) house.HideHints(HintParent);
    }

    /// <summary>Puts it into its box, unless its room opens with all that is in it.</summary>
    void Lock(HouseController house)
    {
        if (house.GetRoomDataOfItem(this) is { unlockEntireRoom: true })
        {
            SavedData.SetString(savedataUnlockKey, Time.UnixNow.ToString(CultureInfo.InvariantCulture));
        }
        else if (HouseItemManagerData.Instance is not null && HouseItemManagerData.ItemExists(itemTag, out HouseItemData item)
            && item.TryGetBoxData(out ItemBoxData box))
        {
            itemBox = house.SpawnItemBox(box.boxType, out _);
            itemBox.SetUpBox(this, box);
            return;
        }

        house.RecalculateActiveArea();
    }
}
