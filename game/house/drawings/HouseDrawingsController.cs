namespace Mollips;

/// <summary>Hangs the player's drawings into the frames of the house and remembers where each hangs.</summary>
public sealed class HouseDrawingsController : Component
{
    public const string DrawingSlotsString = "House_Drawing_Slots";

    /// <summary>So far inside the lit part of the house a frame must hang to get a new drawing.</summary>
    const float paddingSize = 2;

    public List<DrawingSlotListItem> drawingSlots = [];

    public DrawingsSelectionPopUp? drawingsSelectionPopUp;

    /// <summary>Flies where the player hangs something up.</summary>
    public Template? HangUpDrawingParticle;

    /// <summary>Played by whoever had a drawing hung.</summary>
    public SoundItem? drawingHangSound;

    SaveDataObjectContainer<DrawingSlotData> drawingSlotsSavedData = null!;

    /// <summary>A drawing may have been hung up or taken down.</summary>
    public static event Action? OnFrameChanged;

    public static HouseDrawingsController? Instance { get => field.Living(); private set; }

    static bool CanDraw => MinigameManager.Instance?.GetMinigameState(Minigame.Drawing) == MinigameState.Unlocked;

    /// <summary>Into the first frame that is free and fits, else in place of another drawing.</summary>
    public void AddDrawingToRandomSlot(int drawingId, Action<bool>? OnAddDrawing, bool cameraMove = true)
    {
        if (CraftedItemsManager.Instance?.GetCraftedItemDrawing(drawingId) is not { drawingTemplate: var template }
            || (FindFreeSlot(template) ?? GetRandomSlot(template)) is not { } place)
        {
            OnAddDrawing?.Invoke(false);
            return;
        }

        AddDrawingToSlot(place.slotIndex, drawingId, true, false, cameraMove, OnAddDrawing);
    }

    /// <param name="isUserInteracting">The player hangs it, not a story.</param>
    /// <param name="unlockSlot">Opens a frame that waits for its story.</param>
    /// <param name="cameraMove">Shows the player where.</param>
    /// <param name="OnAddDrawing">Hears whether it hangs.</param>
    public void AddDrawingToSlot(
        int slotIndex, int drawingId, bool isUserInteracting, bool unlockSlot, bool cameraMove, Action<bool>? OnAddDrawing)
    {
        if (GetSlotByIndex(slotIndex) is not { } slot || !CanTakeDrawing(slot))
        {
            OnAddDrawing?.Invoke(false);
            return;
        }

        if (unlockSlot) slot.data.isLocked = false;
        slot.AddDrawing(drawingId, isUserInteracting, cameraMove, OnAddDrawing);
    }

    public DrawingSlot? GetSlotByIndex(int index) => drawingSlots.Find(item => item.slotIndex == index).slot;

    /// <summary>Opens or closes a frame for drawings.</summary>
    public void LockSlot(int slotIndex, bool locked)
    {
        if (GetSlotByIndex(slotIndex) is not { } slot) return;
        slot.data.isLocked = locked;
        slot.ShowSlot(true, false);
        SaveDrawingSlot(slot);
    }

    /// <param name="ignoreDrawing">Only the empty frames change.</param>
    public void ShowDrawingSlots(bool show, bool ignoreDrawing)
    {
        foreach (DrawingSlotListItem item in drawingSlots) item.slot.ShowSlot(show, ignoreDrawing);
    }

    public void SaveDrawingSlot(DrawingSlot slot)
    {
        drawingSlotsSavedData.SetValue(slot.GetSlotID(), slot.data);
        OnFrameChanged?.Invoke();
    }

    /// <summary>Offers the player what can hang in a frame, at this place in the world.</summary>
    public void OpenDrawingSelectionPopUp(int drawingSlotID, Vector2 position) => drawingsSelectionPopUp?.Open(drawingSlotID, position);

    /// <summary>A drawing that is hung elsewhere leaves its frame.</summary>
    internal void TakeDown(CraftedDrawing drawing)
    {
        if (GetSlotByIndex(drawing.houseSpot) is not { } slot) return;
        slot.RemoveDrawing(clear: false);
        slot.SaveSlot();
    }

    protected override void Start()
    {
        if (Instance is not null)
        {
            Destroy();
            return;
        }

        Instance = this;
        drawingSlotsSavedData = new(DrawingSlotsString, new DrawingSlotData(-1, 0, isLocked: true, canBeInteractedByUser: true));
        foreach ((int index, DrawingSlot slot) in drawingSlots)
        {
            DrawingSlotData saved = drawingSlotsSavedData.GetValue(index);
            saved.isLocked &= slot.defaultIsLocked;
            saved.templateType = (int)slot.defaultTemplate;
            saved.canBeInteractedByUser = slot.defaultCanBeInteractedByUser;
            slot.Init(index, saved);
            SaveDrawingSlot(slot);
        }

        MinigameManager.OnMinigameStateChanged += OnMinigameStateChanged;
        RoomUnlockManager.OnRoomUnlock += ShowAgain;
        StoryTimeManager.OnStoryTimeStarted += OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished += ShowAgain;
        ShowDrawingSlots(CanDraw, ignoreDrawing: true);
        if (CanDraw) Run(ShowDrawings());
    }

    protected override void OnPause(bool paused)
    {
        if (paused && Instance == this) SaveDrawingSlots();
    }

    protected override void OnDestroyed()
    {
        MinigameManager.OnMinigameStateChanged -= OnMinigameStateChanged;
        RoomUnlockManager.OnRoomUnlock -= ShowAgain;
        StoryTimeManager.OnStoryTimeStarted -= OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished -= ShowAgain;
    }

    void SaveDrawingSlots()
    {
        foreach (DrawingSlotListItem item in drawingSlots) drawingSlotsSavedData.SetValue(item.slotIndex, item.slot.data);
    }

    /// <summary>Well inside the lit part of the house.</summary>
    bool IsSlotInConfinerBounds(int slotIndex) =>
        GetSlotByIndex(slotIndex) is { } slot && HouseController.Instance is { } house
        && house.activeAreaConfinerController.CheckPointWithinBufferedConfiner(slot.Transform.Position.XY(), paddingSize);

    /// <summary>Any frame for such drawings that the player can see, or none.</summary>
    DrawingSlotListItem? GetRandomSlot(TemplateType template)
    {
        List<DrawingSlotListItem> fitting = drawingSlots.FindAll(item => item.slot.defaultTemplate == template && CanTakeDrawing(item.slot));
        return fitting.Count == 0 ? null : Chance.Pick(fitting);
    }

    /// <summary>One picture a frame is read from the disk, and none in the first: that one has enough to do.</summary>
    IEnumerator<Wait> ShowDrawings()
    {
        yield return Wait.NextFrame;
        foreach (DrawingSlotListItem item in drawingSlots)
        {
            if (item.slot.data.craftedItemID == -1) continue;
            yield return Wait.NextFrame;
            item.slot.ShowSlot(true, false);
        }
    }

    bool CanTakeDrawing(DrawingSlot slot) =>
        RoomUnlockManager.Instance?.IsRoomUnlocked(slot.UnlockRoom.name) == true && IsSlotInConfinerBounds(slot.GetSlotID());

    DrawingSlotListItem? FindFreeSlot(TemplateType template)
    {
        foreach (DrawingSlotListItem item in drawingSlots)
        {
            if (item.slot.data.craftedItemID == -1 && item.slot.defaultTemplate == template && CanTakeDrawing(item.slot)) return item;
        }

        return null;
    }

    void OnMinigameStateChanged(Minigame minigame, MinigameState state)
    {
        if (minigame == Minigame.Drawing) ShowAgain("");
    }

    void OnStoryTimeStarted(string storyKey) => ShowDrawingSlots(false, ignoreDrawing: true);

    void ShowAgain(string key)
    {
        if (CanDraw) ShowDrawingSlots(true, false);
    }
}
