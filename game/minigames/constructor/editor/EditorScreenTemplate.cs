namespace Mollips.ConstructorMinigame;

/// <summary>Builds the editor's button and its list of levels.</summary>
static class EditorScreenTemplate
{
    static readonly Vector2 listSize = new(640, 560), slotSize = new(620, 84);

    public static LevelEditorUI Build(SceneObject screen, LevelEditor editor, string folder)
    {
        SceneObject panel = Controls.Panel(screen, "Levels", listSize + new Vector2(100, 160));
        SceneObject view = Controls.Element("view", panel, listSize).At(0, 10);
        SceneObject list = Controls.Element("list", view, slotSize);
        list.RectTransform.Pivot = new Vector2(0.5f, 1);
        list.At(0, 0, corner: new Vector2(0.5f, 1));
        list.Add(new StackLayout { IsVertical = true, Spacing = 8, Alignment = new Vector2(0.5f, 1) });
        list.Add(new SizeFitter { Width = false });
        view.Add(new ScrollView { Content = list.RectTransform });
        LevelEditorUI window = screen.Add(new LevelEditorUI
        {
            levelEditor = editor,
            settingsPanel = panel,
            slotHolder = list,
            saveSlotUITemplate = new Template("slot", () => BuildSlot(folder)),
            levelFolder = folder,
            message = Controls.Write(panel, new Vector2(0, -3.35f), "", 32, Controls.Ink),
        });
        panel.SetActive(false);
        Controls.RoundButton(screen, "ui/button-settings", window.OpenSettings).At(80, -78, corner: new Vector2(0, 1));
        return window;
    }

    static SceneObject BuildSlot(string folder)
    {
        SceneObject slot = new("slot", rect: true);
        slot.RectTransform.Size = slotSize;
        Text number = Controls.Write(slot, new Vector2(-2.75f, -0.12f), "", 32, Controls.TealDeep);
        SceneObject line = Controls.Element("name", slot, new Vector2(270, 64)).At(-105, 0);
        line.Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse("#F3E4D2") });
        Text name = Controls.Write(line, new Vector2(0, -0.12f), "", 32, Controls.Ink);
        slot.Add(new LevelSaveSlot
        {
            slotText = number,
            slotNameField = line.Add(new TextField { Label = name, Accepts = LevelSaveSlot.IsInName }),
            SaveButton = Controls.PillButton(slot, "Save").At(105, 0, scale: 0.58f),
            LoadButton = Controls.PillButton(slot, "Load").At(240, 0, scale: 0.58f),
            folder = folder,
        });
        return slot;
    }
}
