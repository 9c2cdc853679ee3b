namespace Mollips;

/// <summary>Washes for ten minutes while an adult runs in its wheel, and then pays three coins. The player throws in what is washed.</summary>
public sealed class WashingMachine : WheelMachine, IClickable
{
    const string WASHED_ITEM_SESSIONDATA_KEY = "WashingMachineItem", WASHED_ITEM_SKIN_PREFIX = "objects", DEFAULT_SKIN_NAME = "default";

    const int Period = 600, Laundries = 4, ClickTrack = 9;

    public required CurrencyItem givenCurrency;
    public SoundItem? doorOpenSFX, doorCloseSFX, itemAddSFX, startSFX, activeSFX, endSFX;

    BFMSkinController skinController = null!;
    SoundObject? machineActiveSO;

    public override string TimerKey => "WashingMachineTimerKey";

    protected override int PowerTrack => 7;

    protected override (int Track, string Name) Wheel => (8, "track 8 wheel");

    public override void GiveOfflineCompletedReward(string animalKey)
    {
        Pay();
        MPMManager.Instance?.ReleaseEntry(animalKey);
    }

    protected override void Wake()
    {
        base.Wake();
        skinController = new BFMSkinController(skeletonAnimation!);
        Figure.EventReached += (_, e) => SoundManager.Play(Transform, e.Name switch
        {
            "open" => doorOpenSFX,
            "items" => itemAddSFX,
            "close" => doorCloseSFX,
            _ => null,
        });
        if (SessionData.TryGetInt(WASHED_ITEM_SESSIONDATA_KEY, out int laundry)) Fill(laundry);
    }

    protected override void OnTap()
    {
        if (Figure.Current(ClickTrack) is { IsComplete: false }) return;
        int laundry = Chance.Range(1, Laundries + 1);
        SessionData.SetInt(WASHED_ITEM_SESSIONDATA_KEY, laundry);
        Fill(laundry);
        Figure.Set(ClickTrack, "track 9 player click", loop: false);
    }

    protected override void StepIn(GrownAnimal animal, Vector3 wheel, Action<bool> then)
    {
        animal.Transform.Position = wheel;
        then(true);
    }

    protected override void BeginWork()
    {
        SoundManager.Play(Transform, startSFX);
        if (machineActiveSO == null) machineActiveSO = SoundManager.Play(Transform, activeSFX, loop: true);
        ProduceOnce(Period, JumpOut);
    }

    protected override void OnLeft(bool isDone)
    {
        if (isDone) Pay();

        // Who was borrowed by a story begins the wash anew.
        else TimerManager.Instance?.GetTimer(TimerKey)?.StopTimer(activateTimerEndEvent: false);
    }

    protected override void OnStopped()
    {
        if (machineActiveSO != null) machineActiveSO.Stop();
        SoundManager.Play(Transform, endSFX);
    }

    void Pay()
    {
        DropCoins(givenCurrency);
        skinController.SwapActiveSkin(DEFAULT_SKIN_NAME);
        SessionData.UnsetInt(WASHED_ITEM_SESSIONDATA_KEY);
    }

    void Fill(int laundry) => skinController.SwapActiveSkin($"{WASHED_ITEM_SKIN_PREFIX}{laundry:D2}");
}
