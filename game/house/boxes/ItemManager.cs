using System.Globalization;
using Quillotar;
using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>
/// Knows the things of the house by their tags, and the boxes that are still closed. It decides which of them may be opened now.
/// </summary>
public sealed class ItemManager : Component
{
    const string STICKERBOX_SAVEDATA_KEY = "ActiveStickerBoxData";

    /// <summary>How far inside the open house a box must lie.</summary>
    const float MAX_ACTIVE_BOX_DIST_FROM_EDGE = 0.5f;

    /// <summary>All stickers, in the order of the player's book.</summary>
    public List<StickerParameterSO> stickerList = [];

    public Template? stickerBoxPrefab;

    float leftmostItemX = float.MaxValue, rightmostItemX = float.MinValue;

    public delegate void OnUnlockItemEvent(string itemTag);

    /// <summary>A piece of furniture has come out of its box.</summary>
    public static event OnUnlockItemEvent? OnUnlockItem;

    public static ItemManager? Instance { get => field.Living(); private set; }

    /// <summary>The things of the house by their tags.</summary>
    public Dictionary<string, ItemBase> activeItemDict { get; } = [];

    public List<ItemBox> activeItemBoxList { get; } = [];

    public List<EggBox> activeEggBoxList { get; } = [];

    /// <summary>They lie where they were dropped, and anybody may open them at any time.</summary>
    public List<StickerBox> activeStickerBoxList { get; } = [];

    /// <summary>Boxes with items and eggs, the nearest to the nursery bed first.</summary>
    public List<HatchableBox> activeHatchableBoxList { get; private set; } = [];

    /// <summary>A box is on its way open: no other one may be touched.</summary>
    public bool isOpeningItem { get; set; }

    public void AddItemReference(ItemBase item)
    {
        if (item.itemTag != "" && activeItemDict.GetValueOrDefault(item.itemTag) != null)
        {
            Log.Warning("HouseItemManagerData - Registering an item reference that already has a valid reference entry.");
        }

        activeItemDict[item.itemTag] = item;
    }

    /// <param name="removeFlag">The box has been opened.</param>
    public void AddItemBoxReference(ItemBox itemBox, bool removeFlag)
    {
        Enter(itemBox, activeItemBoxList, removeFlag);
        if (!removeFlag) return;
        OnUnlockItem?.Invoke(itemBox.item.itemTag);
        RefreshActiveBoxes();
    }

    /// <param name="removeFlag">The box has been opened.</param>
    public void AddEggBoxReference(EggBox eggBox, bool removeFlag)
    {
        Enter(eggBox, activeEggBoxList, removeFlag);
        if (removeFlag) RefreshActiveBoxes();
    }

    /// <param name="removeFlag">The sticker has been taken.</param>
    public void AddStickerBoxReference(StickerBox stickerBox, bool removeFlag)
    {
        if (removeFlag) activeStickerBoxList.Remove(stickerBox);
        else activeStickerBoxList.Add(stickerBox);
        RefreshStickerBoxSaveData();
    }

    /// <summary>
    /// Works out anew how far the house is lit, and which boxes can be opened: first those that the first day needs, later all in the light.
    /// </summary>
    public void RefreshActiveBoxes()
    {
        if (HouseController.Instance is not { } house) return;
        float bed = house.nurseryBed is { } nurseryBed ? nurseryBed.Transform.Position.X : 0;
        activeHatchableBoxList =
            [.. activeHatchableBoxList.Where(box => box != null).OrderBy(box => MathF.Abs(box.Transform.Position.X - bed))];
        house.RecalculateActiveArea();
        TutorialStageProgress stage = TutorialManager.Instance?.tutorialStage ?? TutorialStageProgress.None;
        bool canPay = CurrencyManager.Instance?.GetCurrencyAmount(house.rewardCurrency.name) > 0;
        if (stage > TutorialStageProgress.FirstStoryCompleted)
        {
            foreach (HatchableBox box in activeHatchableBoxList) Choose(box, IsInOpenRoom(house, box), canPay);
            house.UpdateHintGraphics();
            TryShowItemClickHint(hideHint: true);
            return;
        }

        bool isLampNext = stage >= TutorialStageProgress.HatchFirstItem;
        string next = isLampNext ? GlobalConstants.NURSERY_LAMP_TAG : GlobalConstants.MILK_MACHINE_TAG;
        bool isDue = isLampNext ? canPay : stage == TutorialStageProgress.CollectableRewardCompleted;
        foreach (ItemBox box in activeItemBoxList) Choose(box, isDue && box.item.itemTag == next, canPay);
        foreach (EggBox box in activeEggBoxList) box.SetBoxState(false);
        TryShowItemClickHint(hideHint: false);
    }

    /// <summary>Notes where the letters with stickers lie.</summary>
    public void RefreshStickerBoxSaveData() => SavedData.SetString(
        STICKERBOX_SAVEDATA_KEY,
        string.Join('|', activeStickerBoxList.Where(box => box != null).Select(box =>
        {
            Vector3 place = box.Transform.Position;
            return string.Create(CultureInfo.InvariantCulture, $"{box.GetSticker().id};{place.X};{place.Y};{place.Z}");
        })));

    public ItemBox? GetItemBox(string itemKey) => activeItemDict.GetValueOrDefault(itemKey)?.itemBox is { } box && box != null ? box : null;

    public EggBox? GetEggBox(string animalKey) => activeEggBoxList.Find(box => box.GetAnimalKey() == animalKey);

    public StickerParameterSO? GetStickerParameter(UnlockRequirement unlockRequirement, string key) =>
        stickerList.Find(sticker => sticker.unlockRequirement == unlockRequirement && sticker.key == key);

    public List<StickerParameterSO> GetStickerList() => stickerList;

    /// <summary>Lays down the sticker that a creature or a story has earned.</summary>
    public StickerBox? SpawnStickerBox(Vector3 pos, UnlockRequirement unlockReq, string key) =>
        SpawnStickerBox(stickerList.FindLast(sticker => sticker.unlockRequirement == unlockReq && sticker.key == key), pos);

    public StickerBox? SpawnStickerBox(StickerParameterSO? stickerParams, Vector3 pos)
    {
        if (stickerParams == null || stickerBoxPrefab is null)
        {
            Log.Error("Attempted to spawn a null StickerBox");
            return null;
        }

        StickerBox box = stickerBoxPrefab.Copy().Get<StickerBox>()!;
        box.Init(stickerParams, pos);
        box.Owner.SetActive(true);
        return box;
    }

    /// <summary>Lays down the letters that nobody has opened at the last visit.</summary>
    public void SpawnStickerBoxesFromSavedData()
    {
        string saved = SavedData.GetString(STICKERBOX_SAVEDATA_KEY, "");
        foreach (string entry in saved.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] fields = entry.Split(';');
            if (fields.Length < 4 || !int.TryParse(fields[0], CultureInfo.InvariantCulture, out int id)
                || !TryRead(fields[1], out float x) || !TryRead(fields[3], out float z))
            {
                Log.Error($"A sticker box cannot be read and is left out: \"{entry}\"");
                continue;
            }

            foreach (StickerParameterSO sticker in stickerList.FindAll(sticker => sticker.id == id))
            {
                SpawnStickerBox(sticker, new Vector3(x, Floor.HeightAt(z), z));
            }
        }
    }

    /// <summary>Whether the player looks at something that can be opened or played now.</summary>
    public bool HasOfferInView() => HintManager.Instance?.HasStoryInView == true || activeHatchableBoxList.Exists(IsOfferedInView);

    /// <summary>
    /// Points at a story that the player looks at, or else at a present that a story waits for, or the nearest box in view; with none of
    /// them, at any story or else any box.
    /// </summary>
    /// <param name="hideHint">The hand first leaves what it points at now.</param>
    public void TryShowItemClickHint(bool hideHint)
    {
        if (TutorialManager.Instance is not { } tutorial) return;
        if (hideHint) tutorial.HideClickItemHatchHint();
        HintManager? stories = HintManager.Instance;
        HatchableBox? next = stories?.HasStoryInView == true
            ? null
            : FindAwaited() ?? activeHatchableBoxList.Where(IsOfferedInView).MinBy(WayFromEye);
        if (next is null && stories?.TryShowStoryClickHint() == true) return;
        next ??= activeHatchableBoxList.Find(static box => box.isActive);
        if (next is not null) tutorial.ShowClickItemHatchHint(next.Transform);
    }

    /// <summary>The x of the outermost boxes that were closed when the visit began.</summary>
    public (float left, float right) GetSidemostItemPositions() => (leftmostItemX, rightmostItemX);

    /// <summary>For boxes that come during a visit.</summary>
    public IEnumerator<Wait> WaitForItems(float time)
    {
        yield return Wait.Seconds(time);
        RefreshActiveBoxes();
    }

    protected override void Wake() => Instance = this;

    /// <summary>All items and boxes have come by now.</summary>
    protected override void Start()
    {
        RefreshActiveBoxes();
        CacheSidemostItemPositions();

        // Only now it is known beyond which edge of the light boxes wait in the dusk.
        HouseController.Instance?.RecalculateActiveArea();
    }

    static void Choose(HatchableBox box, bool isSelected, bool canPay)
    {
        box.isSelected = isSelected;
        box.SetBoxState(isSelected && canPay);
    }

    static bool IsInOpenRoom(HouseController house, HatchableBox box)
    {
        float x = box.Transform.Position.X;
        Bounds area = house.activeAreaConfiner.WorldBounds;
        return x > area.Min.X + MAX_ACTIVE_BOX_DIST_FROM_EDGE && x < area.Max.X - MAX_ACTIVE_BOX_DIST_FROM_EDGE
            && house.rooms.Exists(room => room.isActive && room.Spans(x));
    }

    static bool IsOfferedInView(HatchableBox box) =>
        box.isActive && HouseController.IsInSight(box.Transform.Position.X);

    static float WayFromEye(HatchableBox box) => MathF.Abs(box.Transform.Position.X - Camera.Main!.Transform.Position.X);

    HatchableBox? FindAwaited() =>
        activeItemBoxList.Find(static box => box.isActive && StoryTimeManager.Instance?.IsAwaited(box.item.itemTag) == true);

    void CacheSidemostItemPositions()
    {
        foreach (HatchableBox box in activeHatchableBoxList)
        {
            leftmostItemX = MathF.Min(leftmostItemX, box.Transform.Position.X);
            rightmostItemX = MathF.Max(rightmostItemX, box.Transform.Position.X);
        }
    }

    void Enter<T>(T box, List<T> list, bool removeFlag) where T : HatchableBox
    {
        if (removeFlag)
        {
            list.Remove(box);
            activeHatchableBoxList.Remove(box);
        }
        else
        {
            list.Add(box);
            activeHatchableBoxList.Add(box);
        }
    }

    /// <summary>The device may have spoken any language when it was written.</summary>
    static bool TryRead(string text, out float value) => float.IsFinite(value = MathUtils.ParseFloat(text, float.NaN));
}
