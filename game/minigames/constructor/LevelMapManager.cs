using System.Globalization;
using Quillotar;

namespace Mollips.ConstructorMinigame;

/// <summary>The map of levels: three stand open at a time, and each that is won opens the next one to its right.</summary>
public sealed class LevelMapManager : Component
{
    public const string LevelSavedataKey = "ConstructorLevelStates";

    const int MaxActiveLevels = 3;

    /// <summary>From left to right as soon as it has woken.</summary>
    public required List<MapLevel> levels;

    /// <summary>From the id of a level to its place in <see cref="levels"/>.</summary>
    readonly Dictionary<int, int> levelIdentifierDictionary = [];

    public static LevelMapManager? Instance { get => field.Living(); private set; }

    /// <summary>Where the road goes on: the first level that is open, or the last one when all are won.</summary>
    public MapLevel Next => levels.Find(static level => level.GetState() == LevelState.Available && !level.AdLocked) ?? levels[^1];

    public List<MapLevel> GetMapLevels() => levels;

    public void WriteSaveData()
    {
        IEnumerable<string> entries = levels.Select(
            static level => FormattableString.Invariant($"{level.LevelIndex};{(int)level.GetState()}"));
        SavedData.SetString(LevelSavedataKey, string.Join('|', entries));
    }

    public void LoadLevel(LevelData levelData, Action<bool>? OnComplete) => GameManager.Instance!.LoadLevel(levelData, success =>
    {
        OnComplete?.Invoke(success);
        if (!success) return;
        RefreshActiveLevels();
        WriteSaveData();
    });

    public void TrackLevelCompleteEvent(MapLevel level)
    {
        int completed = levels.Count(static other => other.GetState() == LevelState.Completed);
        AnalyticsWrapper.Firebase_TrackEvent("constructor_level_completed", ("name", completed.ToString(CultureInfo.InvariantCulture)));
        AnalyticsWrapper.VexaPulse_TrackEvent("constr_level_clear", "", "", level.LevelIndex.ToString(CultureInfo.InvariantCulture));
    }

    protected override void Wake()
    {
        Instance = this;
        levels = [.. levels.OrderBy(static level => level.Transform.Position.X)];
        for (int i = 0; i < levels.Count; i++)
        {
            int id = levels[i].LevelIndex;
            if (!levelIdentifierDictionary.TryAdd(id, i)) Log.Error($"Map levels have multiple of ID {id}");
        }

        ReadSaveData();
        if (RefreshActiveLevels()) WriteSaveData();
    }

    /// <summary>An entry that names no level or has no number is passed over.</summary>
    void ReadSaveData()
    {
        foreach (string entry in (SavedData.GetString(LevelSavedataKey) ?? "").Split('|'))
        {
            if (entry.Split(';') is not [string id, string state] || !TryRead(state, out int number)) continue;
            if (!TryRead(id, out int level) || !levelIdentifierDictionary.TryGetValue(level, out int place)) continue;
            levels[place].SetState(Enum.IsDefined((LevelState)number) ? (LevelState)number : LevelState.Locked, animate: false);
        }

        static bool TryRead(string text, out int number) =>
            int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    /// <returns>Whether a level has been opened.</returns>
    bool RefreshActiveLevels()
    {
        int free = MaxActiveLevels;
        bool hasOpened = false;
        foreach (MapLevel level in levels)
        {
            if (level.GetState() == LevelState.Available && !level.AdLocked) free--;
            if (level.GetState() != LevelState.Locked) continue;
            bool opens = !level.AdLocked && free > 0;
            level.SetState(opens ? LevelState.Available : LevelState.Locked, animate: false);
            if (!opens) continue;
            free--;
            hasOpened = true;
        }

        return hasOpened;
    }
}
