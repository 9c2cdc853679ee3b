namespace Mollips.ConstructorMinigame;

/// <summary>The editor's list of levels, in which they are loaded and saved.</summary>
public sealed class LevelEditorUI : Component
{
    public required LevelEditor levelEditor;
    public required SceneObject settingsPanel, slotHolder;
    public required Template saveSlotUITemplate;

    /// <summary>Where the levels lie as files.</summary>
    public required string levelFolder;

    /// <summary>Says what went wrong.</summary>
    public required Text message;

    List<LevelData> levelDataList = [];

    public void OpenSettings()
    {
        settingsPanel.SetActive(!settingsPanel.IsActive);
        if (settingsPanel.IsActive && levelDataList.Count == 0) Load();
    }

    void Load()
    {
        levelDataList = LevelFile.LoadAll(levelFolder);
        for (int i = slotHolder.Transform.ChildCount - 1; i >= 0; i--) slotHolder.Transform[i].Owner.DestroyNow();
        foreach (LevelData level in levelDataList) CreateNewSaveSlot(level);
        CreateNewSaveSlot(null);
    }

    void CreateNewSaveSlot(LevelData? levelData)
    {
        LevelSaveSlot slot = saveSlotUITemplate.Copy(slotHolder).Get<LevelSaveSlot>()!;
        if (levelData is not null) slot.SetData(levelData);
        slot.SetCallbacks(SaveLevelData, LoadLevelData);
    }

    void SaveLevelData(LevelSaveSlot slot)
    {
        message.Value = FindFault(slot);
        if (message.Value != "") return;
        try
        {
            (List<TargetBlockData> active, List<TargetBlockData> disabled, List<TargetBlockData> locked) =
                levelEditor.SerializeTargetBlockData();
            int newId = levelDataList.Select(static level => level.id).DefaultIfEmpty().Max() + 1;
            LevelData saved = slot.Save(active, disabled, locked, newId);
            message.Value = saved.name + " is saved";
            if (levelDataList.Exists(level => level.id == saved.id)) return;
            levelDataList.Add(saved);
            CreateNewSaveSlot(null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, this, "saving a level");
            message.Value = "it can't be written";
        }
    }

    void LoadLevelData(LevelSaveSlot slot)
    {
        (List<TargetBlockData> active, List<TargetBlockData> disabled, List<TargetBlockData> locked) = slot.GetTargetBlockData();
        levelEditor.SpawnLoadedBlocks(active, disabled, locked);
    }

    string FindFault(LevelSaveSlot slot)
    {
        string name = slot.slotNameField.Value;
        if (name == "") return "it needs a name";
        bool isTaken = levelDataList.Exists(level => level != slot.levelData && level.name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (isTaken) return "that name is taken";
        bool hasTask = levelEditor.spawnedBlocks.Exists(static entry => entry is { IsOfLevel: true, Block.IsStatic: false });
        return hasTask ? "" : "there is nothing to build";
    }
}
