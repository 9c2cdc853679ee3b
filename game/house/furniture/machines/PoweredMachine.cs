namespace Mollips;

/// <summary>A machine that an adult powers, and that remembers it while the game is closed.</summary>
public abstract class PoweredMachine : SingleSlotItem, iMPM
{
    /// <summary>Unlike that of any other machine; saved with whoever runs it.</summary>
    public required string _machineKey;

    /// <summary>Where its runner is.</summary>
    public required MPMSlot MPMSlot;

    public string MachineKey => _machineKey;

    public abstract string TimerKey { get; }

    protected override Slot OnlySlot => MPMSlot;

    protected override bool AttractsDragged =>
        HouseController.Instance is { isAdultBeingDragged: true } && CanStart(animal: null, checkIntent: false);

    protected override bool IsAtWork => MPMSlot.activeAnimal is not null;

    /// <summary>There is something left to make.</summary>
    protected virtual bool HasWork => true;

    /// <summary>False while a story has borrowed its runner.</summary>
    protected bool machineActive { get; private set; } = true;

    /// <summary>Where somebody stands that was dropped into the machine, or ran it at the last visit.</summary>
    protected virtual Vector3 WayOut => InFront(1.5f);

    /// <summary>An adult powers the machine until its work is done.</summary>
    public abstract void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete);

    public abstract void GiveOfflineCompletedReward(string animalKey);

    public virtual void SetAnimalIntoMachine(string animalKey)
    {
        if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<GrownAnimal>() is not { } animal) return;
        if (animal.interactingItem == this) return;

        // After a story it may have begun something else.
        animal.GetInterrupted(instant: true, null);
        animal.animalAI.currentAction = Get<ObjectOfInterest>();
        animal.Transform.Position = WayOut;
        ActivateMPM(animal, EndRestoredRun);
    }

    public void SetMachineActive(bool value) => machineActive = value;

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) =>
        animal is Adult && CanStart(animal, checkIntent);

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    protected override void Wake()
    {
        base.Wake();
        MPMManager.Instance?.RegisterMPM(this);
    }

    protected override void MarkPlaces() => Mark(MPMSlot);

    /// <summary>Takes the creature in. One that finds the machine taken does something else.</summary>
    protected bool TryTake(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        if (!CheckAvailability(animal, nameof(ActivateMPM), checkIntent: false))
        {
            animal.GetInterrupted(instant: true, null);
            onComplete?.Invoke(animal, false);
            return false;
        }

        MPMSlot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        return true;
    }

    /// <summary>The timer of a run that pays at its end. One from an earlier visit goes on, unless a new one would be over sooner.</summary>
    protected Timer ResumeTimer(int seconds)
    {
        TimerManager timers = TimerManager.Instance!;
        Timer? timer = timers.GetTimer(TimerKey);
        timer?.StartTimer();
        if (timer is not null && timer.GetTimeLeft() is var left && left > 0 && left <= seconds) return timer;
        timer = timers.AddTimer(TimerKey, TimeSpan.FromSeconds(seconds), TimerAddRule.OverrideTime, out _);
        timer.StartTimer();
        return timer;
    }

    /// <summary>Three coins fall to the floor in front of it, one beside the other.</summary>
    protected void DropCoins(CurrencyItem currency)
    {
        for (int aside = -2; aside <= 0; aside++) MakeCoin(currency, aside).StartDropAnimation();
    }

    /// <summary>It is the player's, and shows when it drops.</summary>
    protected CollectibleReward MakeCoin(CurrencyItem currency, int aside) => HouseController.Instance!.SpawnCollectableReward(
        InFront(3) + new Vector3(0, 2, Chance.Range(0f, 1)),
        currency.name,
        amount: 1,
        startInvisible: true,
        dropForce: new Vector3(aside - 1, 2, 1),
        showHintIfNotPickedUp: false,
        id: "",
        expires: true,
        dropAnimated: true);

    bool CanStart(GrownAnimal? animal, bool checkIntent) => machineActive && HasWork && MPMSlot.IsFreeFor(animal, checkIntent);

    /// <summary>Nobody had chosen this run, so it changes no needs.</summary>
    void EndRestoredRun(GrownAnimal animal, bool success)
    {
        Log.Info($"MPMM - finished {animal.GetAnimalKey()} interaction after restoration");
        if (animal.behaviourState != GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual) animal.animalAI.currentAction = null;
        animal.interactingItem = null;
        animal.animalAI.FinishActionSequence(success);
    }
}
