using System.Globalization;
using Mollips;
using Quillotar;

namespace Robot;

/// <summary>Notes when each thing has opened to the player, in hours of play.</summary>
public sealed class Diary
{
    readonly List<(float Hours, string Thing)> entries = [];
    readonly HashSet<string> known = [];

    /// <summary>Stickers that are there only for a show.</summary>
    int extras;

    public IReadOnlyList<(float Hours, string Thing)> Entries => entries;

    /// <summary>There is nothing left that could open, but for what only shows bring to a child that leaves them.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Of everything, by what the game has saved.</summary>
    public static IEnumerable<string> Opened()
    {
        string[] told = SavedData.GetString("Story_Played", "").Split('|');
        for (int i = 0; i < told.Length; i++)
        {
            if (told[i] == "1") yield return $"story {i + 1}";
        }

        foreach (string key in CreatureCatalogue.Make().animalDict.Select(static creature => creature.Key))
        {
            int stage = SavedData.ReadInt(AnimalManager.AnimalPrefix + key);
            for (int reached = 1; reached <= stage; reached++)
            {
                yield return $"{((AnimalManager.AnimalStage)reached).ToString().ToLowerInvariant()} {key}";
            }
        }

        foreach (HousePlan.Piece piece in HousePlan.Furniture)
        {
            if (piece.Box is not null && SavedData.HasKey(piece.Tag + "_unlocked")) yield return $"thing {piece.Tag}";
        }

        foreach (Minigame game in Enum.GetValues<Minigame>())
        {
            if (MinigameManager.Instance?.IsMinigameBeenPlayed(game) == true) yield return $"game {game}";
        }

        foreach (string entry in SavedData.GetString("StickerStateData", "").Split('|'))
        {
            if (entry.Split(';') is [var id, not "0"]) yield return string.Create(CultureInfo.InvariantCulture, $"sticker {id}");
        }
    }

    public void Write(float hours)
    {
        foreach (string thing in Opened())
        {
            if (known.Add(thing)) entries.Add((hours, thing));
        }

        if (!Games.LikesShows && ItemManager.Instance is { } house)
        {
            extras = house.stickerList.Count(static sticker => sticker is { unlockRequirement: UnlockRequirement.Ad, state: StickerState.Empty });
        }

        IsComplete = entries.Count == CountAll() - extras;
    }

    /// <summary>How much there is to open: each creature counts once for each of its stages.</summary>
    static int CountAll() => StoryLibrary.Names.Count() + (4 * CreatureCatalogue.Make().animalDict.Count)
        + HousePlan.Furniture.Count(static piece => piece.Box is not null) + Enum.GetValues<Minigame>().Length
        + SavedData.GetString("StickerStateData", "").Split('|').Length;
}
