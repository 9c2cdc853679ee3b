using System.Globalization;
using Quillotar;

namespace Mollips.StickerBook;

/// <summary>Knows which stickers the player has.</summary>
public sealed class StickerBookPopUp : UserInterfaceBase
{
    const string Sticker_Savedata_Key = "StickerStateData", ButtonFlagKey = "StickerBookButtonFlag";

    /// <summary>Opens the book; the player finds it with the first sticker.</summary>
    public required SceneObject stickerButton;

    public static StickerBookPopUp? Instance { get => field == null ? null : field; private set; }

    static List<StickerParameterSO> Stickers => ItemManager.Instance?.stickerList ?? [];

    public void ChangeStickerState(StickerParameterSO sticker, StickerState newState)
    {
        sticker.state = newState;
        SaveStickerData();
    }

    public void SetStickerButtonFlag(int buttonState) => SavedData.SetInt(ButtonFlagKey, buttonState);

    public void TrySetActiveStickerBookButton(bool isActive)
    {
        stickerButton.SetActive(isActive && SavedData.ReadInt(ButtonFlagKey) == 1 && stickerButton.Get<Button>() is { Clicked: not null });
        HouseUI.Instance?.TryAdjustCurrencyBarOverlap();
    }

    public void SaveStickerData()
    {
        IEnumerable<string> states = Stickers.Select(
            static sticker => string.Create(CultureInfo.InvariantCulture, $"{sticker.id};{(int)sticker.state}"));
        SavedData.SetString(Sticker_Savedata_Key, string.Join('|', states));
    }

    /// <summary>Entries that cannot be read, and stickers that are no more, are passed over.</summary>
    public void LoadStickerData()
    {
        foreach (string entry in SavedData.GetString(Sticker_Savedata_Key, "")!.Split('|'))
        {
            string[] parts = entry.Split(';');
            if (parts.Length != 2 || !int.TryParse(parts[0], CultureInfo.InvariantCulture, out int id)) continue;
            if (Enum.TryParse(parts[1], out StickerState state) && Stickers.Find(sticker => sticker.id == id) is { } known)
            {
                known.state = state;
            }
        }
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        LoadStickerData();
    }

    protected override void Start() => Owner.SetActive(false);
}
