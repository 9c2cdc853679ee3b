using System.Globalization;
using Quillotar;

namespace Mollips.StickerBook;

/// <summary>The player's stickers, on pages that turn. It also knows which of them the player has.</summary>
public sealed class StickerBookPopUp : UserInterfaceBase
{
    const string Sticker_Savedata_Key = "StickerStateData", ButtonFlagKey = "StickerBookButtonFlag";
    const float MostTilt = 4, LeastTilt = -6;

    /// <summary>Opens the book; the player finds it with the first sticker.</summary>
    public required SceneObject stickerButton;

    /// <summary>A button that opens a page.</summary>
    public required Template pageTab;

    public required RectTransform pageTabLayoutRectTransform;

    /// <summary>Lies on the tab of the open page.</summary>
    public required RectTransform activePageTab;

    /// <summary>The places of one page.</summary>
    public required List<StickerUI> stickerHolderList;

    public required PageLeaf leaf;
    public required StickerPreview stickerPreview;
    public required Image previewSticker;

    /// <summary>Says the sticker's name.</summary>
    public required Text previewDescription;

    public SoundItem? uiClickSound;

    readonly List<RectTransform> pageTabs = [];

    /// <summary>How each sticker of each page is tilted.</summary>
    readonly List<float[]> rotationLists = [];

    Dictionary<int, StickerParameterSO> stickerDictionary = [];
    int activeTab;

    public static StickerBookPopUp? Instance { get => field.Living(); private set; }

    static List<StickerParameterSO> Stickers => ItemManager.Instance?.stickerList ?? [];

    public override void Open()
    {
        if (isOpen || IsBusy) PlayUIClickSound();
        else ClickTab(0);
        base.Open();
    }

    public override void Close()
    {
        base.Close();
        PlayUIClickSound();
    }

    public void ClickArrowNext() => ClickTab(activeTab + 1 < pageTabs.Count ? activeTab + 1 : 0);

    public void ClickArrowPrev() => ClickTab(activeTab > 0 ? activeTab - 1 : pageTabs.Count - 1);

    /// <summary>Shows a sticker large, with its name.</summary>
    public void OnStickerHolderClick(StickerParameterSO sticker)
    {
        previewSticker.Sprite = sticker.sprite;
        previewDescription.Value = sticker.description;
        stickerPreview.Show();
        if (sticker.state == StickerState.Waiting) ChangeStickerState(sticker, StickerState.Viewed);
    }

    /// <summary>Goes to what earns a sticker: somebody who has still to grow, an egg whose turn it is, or a story to be played.</summary>
    public void ShowSource(StickerParameterSO sticker)
    {
        Transform? source = sticker.unlockRequirement == UnlockRequirement.StoryTime
            ? HintManager.Instance?.GetStoryHint(sticker.key)?.Transform
            : HouseController.Instance?.GetAnimalObject(sticker.key)?.Transform
                ?? (ItemManager.Instance?.GetEggBox(sticker.key) is { isSelected: true } egg ? egg.Transform : null);
        CameraController.Instance?.ShowInstead(this, source);
    }

    public void ChangeStickerState(StickerParameterSO sticker, StickerState newState)
    {
        sticker.state = newState;
        SaveStickerData();
    }

    public void SetStickerButtonFlag(int buttonState) => SavedData.SetInt(ButtonFlagKey, buttonState);

    public void TrySetActiveStickerBookButton(bool isActive)
    {
        stickerButton.SetActive(isActive && SavedData.ReadInt(ButtonFlagKey) == 1);
        HouseUI.Instance?.TryAdjustCurrencyBarOverlap();
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        stickerDictionary = Stickers.ToDictionary(static sticker => sticker.id);
        LoadStickerData();
    }

    protected override void Start()
    {
        int holders = Math.Max(1, stickerHolderList.Count);
        for (int first = 0; first < Stickers.Count; first += holders)
        {
            int page = pageTabs.Count;
            SceneObject tab = pageTab.Copy(pageTabLayoutRectTransform.Owner);
            tab.Get<PageTab>()!.Show(page, Stickers[Math.Min(first + holders, Stickers.Count) - 1].unlockRequirement);
            tab.Get<Button>()!.Clicked = () => ClickTab(page);
            pageTabs.Add(tab.RectTransform);
            rotationLists.Add([.. stickerHolderList.Select(static _ => Chance.Range(LeastTilt, MostTilt))]);
        }

        // Never shown itself, so that all pages have their pictures by the time they are turned to.
        SceneObject ahead = Controls.Element("all stickers", Owner, Vector2.Zero);
        foreach (StickerParameterSO sticker in Stickers) Image.Draw(ahead, sticker.sprite);
        ahead.SetActive(false);

        activePageTab.Owner.SetActive(pageTabs.Count > 0);
        foreach (StickerUI holder in stickerHolderList) holder.Owner.SetActive(false);
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    /// <summary>Shows a page; without any stickers there is none.</summary>
    void ClickTab(int index)
    {
        if (index < 0 || index >= pageTabs.Count) return;
        int before = activeTab;
        activeTab = index;
        activePageTab.SetParent(pageTabs[index], keepWorld: false);
        activePageTab.SiblingIndex = 1;
        activePageTab.AnchoredPosition = Vector2.Zero;
        PlayUIClickSound();
        leaf.Turn(isOpen ? before : index, index, stickerHolderList, ShowStickers);
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);

    void SaveStickerData()
    {
        IEnumerable<string> states = Stickers.Select(
            static sticker => string.Create(CultureInfo.InvariantCulture, $"{sticker.id};{(int)sticker.state}"));
        SavedData.SetString(Sticker_Savedata_Key, string.Join('|', states));
    }

    /// <summary>Entries that cannot be read, and stickers that are no more, are passed over.</summary>
    void LoadStickerData()
    {
        foreach (string entry in SavedData.GetString(Sticker_Savedata_Key, "").Split('|'))
        {
            string[] parts = entry.Split(';');
            if (parts.Length != 2 || !int.TryParse(parts[0], CultureInfo.InvariantCulture, out int id)) continue;
            if (!int.TryParse(parts[1], CultureInfo.InvariantCulture, out int state) || !Enum.IsDefined((StickerState)state)) continue;
            if (stickerDictionary.TryGetValue(id, out StickerParameterSO? known)) known.state = (StickerState)state;
        }
    }

    /// <summary>Puts the stickers of a page into the places on its left or right half.</summary>
    void ShowStickers(int page, List<StickerUI> holders, bool isLeft)
    {
        int first = page * holders.Count;
        for (int i = 0; i < holders.Count; i++)
        {
            StickerUI holder = holders[i];
            if (holder.IsOnLeftPage != isLeft) continue;
            holder.Owner.SetActive(first + i < Stickers.Count);
            holder.Transform.LocalAngle = rotationLists[page][i];
            if (holder.Owner.IsActive) holder.SetSticker(Stickers[first + i]);
        }
    }
}
