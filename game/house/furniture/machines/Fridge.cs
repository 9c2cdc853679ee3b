using Quillotar;

namespace Mollips;

/// <summary>Fills its shelf with food while an adult runs in its wheel. The player opens the door and takes the food out.</summary>
public sealed class Fridge : WheelMachine
{
    const string KEY_SAVEDATA = "Kitchen_Fridge_Slots";

    const int DoorTrack = 9;

    /// <summary>Seconds after which the door closes by itself.</summary>
    const float OpenTime = 10;

    /// <summary>How many of its places a runner fills.</summary>
    public required int foodItemSlotCount;

    public required FridgeDoorClick fridgeDoor;

    /// <summary>Comes forward while the door is open.</summary>
    public required BoxCollider fridgeCollider;

    public SoundItem? openSound, closeSound, foodSlotSound;

    List<FoodItemSlot> foodItemSlots = [];
    TrackEntry? doorTrackEntry;
    float doorOpenTime;

    public bool doorOpen { get; private set; }

    /// <summary>The first food on its shelf, behind an open door or a closed one.</summary>
    public Transform? Food => foodItemSlots.Find(static place => place.spawnedItem)?.Transform;

    public override string TimerKey => "FridgeTimerKey";

    protected override int PowerTrack => 7;

    protected override (int Track, string Name) Wheel => (8, "track 8 wheel");

    protected override bool HasWork => FreePlace >= 0;

    /// <summary>Only who was put into the wheel goes on after a restart.</summary>
    protected override bool RemembersWalkers => false;

    /// <summary>On the left, where the wheel is.</summary>
    protected override Vector3 WayOut => InFront(1.5f, aside: -4);

    /// <summary>The first one for a runner to fill, or -1.</summary>
    int FreePlace => foodItemSlots.FindIndex(static place => !place.spawnedItem) is var place && place < foodItemSlotCount ? place : -1;

    /// <summary>Opens a closed door and closes an open one, unless it still moves.</summary>
    /// <returns>Whether it is open then.</returns>
    public bool OpenFridgeDoor()
    {
        if (doorTrackEntry is { IsComplete: false }) return doorOpen;
        doorOpen = !doorOpen;
        doorOpenTime = OpenTime;
        doorTrackEntry = Figure.Set(DoorTrack, doorOpen ? "track 9 door open" : "track 9 door close", loop: false);
        SoundManager.Play(Transform, doorOpen ? openSound : closeSound);
        fridgeCollider.Centre += new Vector3(0, 0, doorOpen ? 0.5f : -0.5f);
        if (doorOpen) fridgeDoor.HandleDoorOpening();
        else fridgeDoor.HandleDoorClosing();
        return doorOpen;
    }

    public void UpdateSaveData() =>
        SavedData.SetString(KEY_SAVEDATA, string.Join(';', foodItemSlots.Select(static place => place.foodKey)));

    public override void GiveOfflineCompletedReward(string animalKey)
    {
        if (TimerManager.Instance?.GetTimer(TimerKey) is not { } timer) return;
        int period = CalculateTimeForNextItem();
        long budget = TimerManager.Instance.Now - timer.GetTargetTime() + (timer.IsDone() ? period : 0);
        foreach (FoodItemSlot place in foodItemSlots)
        {
            if (place.spawnedItem || period >= budget) continue;
            place.ChangeSprite(PickFood());
            budget -= period;
        }

        UpdateSaveData();
        if (HasWork) SetAnimalIntoMachine(animalKey);
        else MPMManager.Instance?.ReleaseEntry(animalKey);
    }

    protected override void Wake()
    {
        foodItemSlots = Owner.GetAllInChildren<FoodItemSlot>();
        base.Wake();
    }

    protected override void Start()
    {
        string[] saved = SavedData.GetString(KEY_SAVEDATA, "").Split(';');
        for (int i = 0; i < Math.Min(saved.Length, foodItemSlots.Count); i++)
        {
            FoodItemData kind = FoodItemManagerData.GetValue(saved[i]);
            if (!kind.edibleByAdult) continue;
            Log.Info($"Spawning in saved fridge food: {i} {saved[i]}");
            foodItemSlots[i].ChangeSprite(kind.sprite);
        }
    }

    protected override void Update()
    {
        base.Update();
        if (doorOpen && (doorOpenTime -= Time.Delta) <= 0) OpenFridgeDoor();
    }

    protected override void BeginWork() => Produce(MakeFood);

    static Sprite? PickFood() =>
        Chance.Pick(FoodItemManagerData.Instance!.foodItemDict.FindAll(static kind => kind.Value.edibleByAdult)).Value.sprite;

    void MakeFood()
    {
        int index = FreePlace;
        if (index >= 0)
        {
            int track = index + 1;
            Figure.Set(track, $"track {track} food slot {track}", loop: false);
            SoundManager.Play(Transform, foodSlotSound);
            foodItemSlots[index].Appear(PickFood());
            UpdateSaveData();
        }

        if (HasWork) BeginWork();
        else Leave();
    }
}
