using System.Globalization;

namespace Mollips.ConstructorMinigame;

/// <summary>A line in the editor's list: a level, or room for a new one.</summary>
public sealed class LevelSaveSlot : Component
{
    public required Text slotText;
    public required TextField slotNameField;
    public required Button SaveButton, LoadButton;
    public LevelData? levelData;

    /// <summary>Where the levels lie as files.</summary>
    public required string folder;

    /// <summary>The file of the level.</summary>
    string assetPath => PathOf(levelData?.name ?? "");

    /// <summary>Whether files can have it in their names everywhere.</summary>
    public static bool IsInName(char sign) => !char.IsControl(sign) && !char.IsWhiteSpace(sign) && !"\"*./:<>?\\|".Contains(sign);

    public void SetData(LevelData level)
    {
        levelData = level;
        slotText.Value = level.id.ToString(CultureInfo.InvariantCulture);
        slotNameField.Value = level.name;
        LoadButton.Owner.SetActive(true);
    }

    public void SetCallbacks(Action<LevelSaveSlot> save, Action<LevelSaveSlot> load)
    {
        SaveButton.Clicked = () => save(this);
        LoadButton.Clicked = () => load(this);
    }

    /// <summary>Writes the level under the name in the field. Its file is renamed when that has changed.</summary>
    /// <param name="newId">For a level that has none yet.</param>
    /// <exception cref="IOException">It could not be written; the old file is still there.</exception>
    public LevelData Save(List<TargetBlockData> active, List<TargetBlockData> disabled, List<TargetBlockData> locked, int newId)
    {
        const int Reward = 3;
        string name = slotNameField.Value, path = levelData is null ? PathOf(name) : assetPath;
        LevelData level = levelData
            ?? new LevelData { id = newId, rewardAmount = Reward, finalTargetGraphicPath = $"constructor/toys/{name}/toy" };
        (string oldName, level.name) = (level.name, name);
        (level.activeBlocks, level.disabledBlocks, level.staticBlocks) = (active, disabled, locked);
        try
        {
            Files.Write(path, LevelFile.Write(level));
            File.Move(path, PathOf(name));
        }
        catch
        {
            // It still has its old file.
            level.name = oldName;
            throw;
        }

        SetData(level);
        return level;
    }

    public (List<TargetBlockData> Active, List<TargetBlockData> Disabled, List<TargetBlockData> Fixed) GetTargetBlockData() =>
        (levelData!.activeBlocks, levelData.disabledBlocks, levelData.staticBlocks);

    protected override void Start()
    {
        if (levelData is null) LoadButton.Owner.SetActive(false);
    }

    string PathOf(string name) => Path.Combine(folder, name + ".json");
}
