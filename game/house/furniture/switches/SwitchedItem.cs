using Quillotar;

namespace Mollips;

/// <summary>Something that is on or off and that adults like to switch. It keeps its state over restarts.</summary>
public abstract class SwitchedItem : SingleSlotItem
{
    const string SAVEDATA_KEY_PREFIX = "Item_Turned_On_";

    /// <summary>Seconds after a switch in which no creature comes to switch it again.</summary>
    const float MIN_CHANGE_TIME = 5;

    /// <summary>How fast it takes the state in which it was left.</summary>
    const float AtOnce = 100;

    /// <summary>Its part of the saved key; items that share it share their state.</summary>
    public required string savedataSuffix;

    public SoundItem? openSound, closeSound;

    /// <summary>What shows that it is on, when it has no skeleton.</summary>
    public SpriteRenderer? lampOnSprite;

    readonly Slot place = new();
    float timeSinceLastChanged;

    public bool turnedOn { get; private set; }

    protected override Slot OnlySlot => place;

    protected abstract bool IsOnAtFirst { get; }

    /// <summary>How much of the poke has passed when it switches.</summary>
    protected abstract float SwitchPoint { get; }

    /// <summary>A creature comes and pokes it.</summary>
    public void FlipLampSwitch(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        place.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        BeginPoke(animal);
        string side = animal.Transform.Position.X < Transform.Position.X ? "Right" : "Left";
        bool isDone = false;
        animal.PlayAnimation(
            $"interactions/body{side}Poke01",
            loop: false,
            AnimationTrack.TrackBody,
            () => End(animal, true),
            progress =>
            {
                if (isDone || progress <= SwitchPoint || place.activeAnimal != animal) return;
                isDone = true;
                ChangeLampState(playAnimalSound: true);
            });
    }

    /// <summary>Switches it for good.</summary>
    /// <param name="playAnimalSound">The creature that does it says something.</param>
    public virtual void ChangeLampState(bool playAnimalSound)
    {
        turnedOn = !turnedOn;
        string key = SAVEDATA_KEY_PREFIX + savedataSuffix, state = turnedOn ? "1" : "0";
        if (playAnimalSound) SavedData.SetInPassing(key, state);
        else SavedData.SetString(key, state);
        if (skeletonAnimation != null) skeletonAnimation.Skeleton.State.Set(0, turnedOn ? "open" : "close", loop: false);
        else ShowSprite();
        SoundManager.Play(Transform, turnedOn ? openSound : closeSound);
        timeSinceLastChanged = 0;
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) =>
        animal is Adult && target == nameof(FlipLampSwitch) && timeSinceLastChanged > MIN_CHANGE_TIME
            && place.IsFreeFor(animal, checkIntent);

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => End(animal, false);

    /// <summary>It takes a moment only.</summary>
    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => false;

    protected override void Start()
    {
        turnedOn = SavedData.ReadInt(SAVEDATA_KEY_PREFIX + savedataSuffix, IsOnAtFirst ? 1 : 0) == 1;
        if (skeletonAnimation != null) skeletonAnimation.Skeleton.State.Set(0, turnedOn ? "open" : "close", loop: false).TimeScale = AtOnce;
        else ShowSprite();
        timeSinceLastChanged = MIN_CHANGE_TIME;
    }

    protected override void Update()
    {
        base.Update();
        timeSinceLastChanged += Time.Delta;
    }

    protected virtual void BeginPoke(GrownAnimal animal) { }

    protected virtual void EndPoke(GrownAnimal animal) { }

    void End(GrownAnimal animal, bool success)
    {
        if (place.activeAnimal != animal) return;
        animal.animalAI.currentAction = null;
        animal.interactingItem = null;
        EndPoke(animal);
        place.End(success);
    }

    void ShowSprite() => lampOnSprite?.Owner.SetActive(turnedOn);
}
