using Mollips.StickerBook;
using Quillotar;

namespace Mollips;

/// <summary>
/// Brings the story progress of earlier versions of the game up to date, and makes up for what they did not give for it: whole
/// rooms, tokens and stickers.
/// </summary>
public sealed class StoryTimeDataConverter : SaveDataConverter<int, int>
{
    public const int CURRENT_VERSION = 5;

    const string FormatKey = "ST_con";
    const int Finished = 1;

    /// <summary>The number of the story that each place of the oldest format stood for.</summary>
    static readonly int[] conversionTable = [1, 2, 3, 4, 5, 6, 7, 13, 14, 15, 22, 23, 26, 29, 33, 34];

    /// <summary>Tokens for each piece of a currency that bought things before there were tokens.</summary>
    static readonly (string Currency, float Tokens)[] rates =
        [(Currencies.Bolt, 0.1f), ("seashell", 0.2f), ("marble", 0.5f), ("key", 1), (Currencies.Egg, 0.5f)];

    static List<string> FinishedStories => StoryTimeManager.Instance!.GetFinishedStoryTimes();

    public override void TryConvert(ref int[] converted, ref SaveDataContainer<int> dataContainer, int i)
    {
        if (dataContainer[i] != Finished) return;
        if (i < conversionTable.Length && conversionTable[i] <= converted.Length) converted[conversionTable[i] - 1] = Finished;
        else Log.Error($"Couldn't convert at index {i}. There is no such story any more.");
    }

    public override bool IsNewFormat() => GetFormatVersion() == CURRENT_VERSION;

    public override void SetIsNewFormatFlag(int flag) => SavedData.SetInt(FormatKey, flag);

    public override int GetFormatVersion() => SavedData.ReadInt(FormatKey);

    /// <summary>Step by step, from whatever version it has. Without any stories it waits for a version with some.</summary>
    public void BringUpToDate(SaveDataContainer<int> progress, StoryTimeManagerData stories)
    {
        if (IsNewFormat() || stories.storyTimeDict is not [.., var last]) return;
        if (GetFormatVersion() == 0)
        {
            progress.ReplaceAllData(GetConvertedValues(progress, StoryTimeManager.ParseStoryNumberFromKey(last.Key)));
            SetIsNewFormatFlag(1);
        }

        if (GetFormatVersion() == 1)
        {
            progress.SetValue(30, Finished);
            SetIsNewFormatFlag(2);
        }

        if (GetFormatVersion() == 2)
        {
            progress.SetValue(48, Finished);
            OpenWholeRooms();
            ConvertCurrency();
            SetIsNewFormatFlag(3);
        }

        if (GetFormatVersion() == 3)
        {
            List<string> adults = AnimalManager.Instance!.GetAllAnimalsOfStage(AnimalManager.AnimalStage.Adult);
            if (GiveStickers(UnlockRequirement.Animal, adults))
            {
                StickerBookPopUp.Instance?.SetStickerButtonFlag(1);
                StickerBookPopUp.Instance?.TrySetActiveStickerBookButton(true);
            }

            SetIsNewFormatFlag(4);
        }

        if (GetFormatVersion() == 4)
        {
            GiveStickers(UnlockRequirement.StoryTime, FinishedStories);
            SetIsNewFormatFlag(CURRENT_VERSION);
        }
    }

    /// <summary>What stands in a room that the player has opened needs no box any more.</summary>
    static void OpenWholeRooms()
    {
        if (HouseController.Instance is not { } house || ItemManager.Instance is not { } items) return;
        List<string> finished = FinishedStories;
        foreach (RoomData room in house.rooms)
        {
            if (room.GetRequiredSTKey() == StoryTimeItem.Beginning || finished.Contains(room.GetRequiredSTKey()))
            {
                room.SetUnlockEntireRoom();
            }
        }

        foreach (ItemBox box in items.activeItemBoxList.ToArray())
        {
            if (house.GetRoomDataOfItem(box.item) is { unlockEntireRoom: true }) box.Unpack();
        }
    }

    /// <summary>What the player has or what lies on the floor becomes tokens. The old currencies keep their amounts.</summary>
    static void ConvertCurrency()
    {
        if (CurrencyManager.Instance is not { } currencies) return;
        float tokens = 0;
        foreach ((string currency, float rate) in rates) tokens += rate * SavedData.ReadInt(CurrencyManager.prefix + currency);
        HouseManager.Instance?.GetCollectablesData().RemoveAll(thing =>
        {
            if (thing.type != CollectibleType.Currency) return false;
            tokens += Array.Find(rates, rate => rate.Currency == thing.key).Tokens * thing.amount;
            return true;
        });
        HouseManager.Instance?.SaveCollectableItems();
        List<string> finished = FinishedStories;
        int rooms = HouseController.Instance?.rooms.Count(room => finished.Contains(room.GetRequiredSTKey())) ?? 0;
        currencies.SetRewardCurrencyCollected((5 * rooms) + AnimalManager.Instance!.GetUnlockedAnimalCount() + finished.Count);

        // Tokens that were earned since stay.
        currencies.SetCurrency(Currencies.Token, Math.Max(currencies.GetCurrencyAmount(Currencies.Token), (int)MathF.Ceiling(tokens)));
    }

    /// <returns>Whether there was one to give.</returns>
    static bool GiveStickers(UnlockRequirement reason, List<string> keys)
    {
        bool isGiven = false;
        foreach (StickerParameterSO sticker in ItemManager.Instance?.stickerList ?? [])
        {
            if (sticker.unlockRequirement != reason || !keys.Contains(sticker.key)) continue;
            StickerBookPopUp.Instance?.ChangeStickerState(sticker, StickerState.Collected);
            isGiven = true;
        }

        return isGiven;
    }
}
