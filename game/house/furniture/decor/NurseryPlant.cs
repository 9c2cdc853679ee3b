namespace Mollips;

/// <summary>A plant with three places for blossoms. Adults water it, and each time one blossom grows; a full one they also like to smell.</summary>
public sealed class NurseryPlant : MultiSlotItem, IClickable
{
    const string SAVEDATA_KEY = "Nursery_Plant_Variants";

    /// <summary>How much of the watering has passed when water falls and the blossom grows.</summary>
    const float REQUIRED_ANIMATION_PROGRESS = 0.25f;

    static readonly string[] growing = ["LeftFlower", "RightFlower", "MiddleFlower"];

    static readonly AttachmentData
        attachData = new("object", "storytime objects", "watering can left"),
        attachDataRight = new("object", "storytime objects", "watering can");

    public required List<Slot> wateringSlots;
    public required Animator animator;

    /// <summary>Left, right, middle.</summary>
    public required Blossom[] blossoms;

    public SoundItem? animalWateringSFX, clickSFX;

    SoundObject? animalWateringSoundObject;

    protected override IEnumerable<Slot> AllSlots => wateringSlots;

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true };

    protected override bool IsAtWork => wateringSlots.Exists(static slot => slot.activeAnimal is not null);

    bool IsFull => Array.TrueForAll(blossoms, static blossom => blossom.variant != -1);

    public void ActivateWatering(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(FindFree(animal, nameof(ActivateWatering)), animal, onComplete, stop =>
        {
            if (IsFull && Chance.Range(0, 2) == 1)
            {
                Sniff(animal, stop);
                return;
            }

            Water(animal, attachData, "storytime/bodyLeftWatering01", stop);
            animal.PlayAnimation("emotions/facePositive02", loop: true, AnimationTrack.TrackFace);
            animalWateringSoundObject = SoundManager.Play(animal.Transform, animalWateringSFX, loop: true);
        });

    /// <summary>In a story it stands on the other side, and makes the face that the story wants.</summary>
    public void StorytimeActivateWatering(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(wateringSlots[0], animal, onComplete, stop => Water(animal, attachDataRight, "storytime/bodyRightWatering01", stop));

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal is Adult ? wateringSlots : [];

    protected override void MarkPlaces()
    {
        foreach (Slot slot in wateringSlots.Where(static slot => slot.activeAnimal is null)) Mark(slot);
    }

    protected override void Start()
    {
        List<int> saved = SavedNumbers.Read(SAVEDATA_KEY);
        for (int i = 0; i < blossoms.Length && i < saved.Count; i++)
        {
            if (saved[i] >= 0 && saved[i] < blossoms[i].variants.Length) Show(i, saved[i]);
        }
    }

    protected override void OnTap()
    {
        animator.SetTrigger("Click");
        SoundManager.Play(Transform, clickSFX);
    }

    protected override void End(Slot slot, bool success)
    {
        if (animalWateringSoundObject != null) animalWateringSoundObject.Stop();
        animalWateringSoundObject = null;
        if (slot.activeAnimal is { } animal)
        {
            animal.DeactivateAttachment(attachData);
            animal.DeactivateAttachment(attachDataRight);
            foreach (AttachmentData drop in Sink.drops) animal.DeactivateAttachment(drop);
            animal.PlayAnimation("emotions/faceEmpty01", loop: true, AnimationTrack.TrackFace);
        }

        base.End(slot, success);
    }

    static void Sniff(GrownAnimal animal, Action<bool> stop) =>
        animal.PlayAnimation("storytime/bodyLeftSniffing01", loop: false, AnimationTrack.TrackBody, () =>
        {
            if (Chance.Range(0, 4) != 0) stop(true);
            else animal.PlayAnimation("storytime/bodyLeftSneeze01", loop: false, AnimationTrack.TrackBody, () => stop(true));
        });

    void Water(GrownAnimal animal, AttachmentData can, string body, Action<bool> stop)
    {
        animal.ActivateAttachment(can);
        if (IsFull) DestroyPlant(Chance.Range(0, blossoms.Length));
        bool hasGrown = false;
        animal.PlayAnimation(body, loop: false, AnimationTrack.TrackBody, () => stop(true), progress =>
        {
            if (hasGrown || progress <= REQUIRED_ANIMATION_PROGRESS || !wateringSlots.Exists(slot => slot.Holds(animal))) return;
            hasGrown = true;
            foreach (AttachmentData drop in Sink.drops) animal.ActivateAttachment(drop);
            int free = Array.FindIndex(blossoms, static blossom => blossom.variant == -1);
            GrowPlant(free == -1 ? Chance.Range(0, blossoms.Length) : free);
        });
    }

    void GrowPlant(int index)
    {
        Show(index, Chance.Range(0, blossoms[index].variants.Length));
        SavedNumbers.Write(SAVEDATA_KEY, blossoms.Select(static blossom => blossom.variant));
    }

    void Show(int index, int variant)
    {
        Blossom blossom = blossoms[index];
        blossom.variant = variant;
        blossom.renderer.Sprite = blossom.variants[variant];
        animator.Set(growing[index], on: true);
    }

    void DestroyPlant(int index)
    {
        animator.Set(growing[index], on: false);
        blossoms[index].variant = -1;
    }

    /// <summary>A place for a blossom, and the ways it can look.</summary>
    public sealed class Blossom(SpriteRenderer renderer, Sprite[] variants)
    {
        public readonly SpriteRenderer renderer = renderer;
        public readonly Sprite[] variants = variants;

        /// <summary>-1 while there is only a bud.</summary>
        public int variant = -1;
    }
}
