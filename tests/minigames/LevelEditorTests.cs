using Mollips.ConstructorMinigame;

namespace Tests;

public sealed class LevelEditorTests : HouseVisit
{
    readonly string folder = Directory.CreateTempSubdirectory("levels").FullName;

    public LevelEditorTests()
    {
        Scenes.Load("LevelEditor");
        Wait(0.2f);
    }

    static LevelEditor Editor => Scenes.Find<LevelEditor>()!;

    static LevelEditorUI Window => Scenes.Find<LevelEditorUI>()!;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_mouse_places_turns_changes_and_removes_blocks()
    {
        Click(MouseButton.Left, new(0, 2, 0));
        Wait(2);
        Assert.Equal(0.6f, Editor.spawnedBlocks[0].Block.Transform.Position.Y, 0.05f);

        Point(new(4, 3, 0));
        Wheel(-1);
        Assert.Equal(BlockType.Rectangle2, Editor.spawnBlockType);
        Input.MousePressed(MouseButton.Left, Input.MousePosition);
        Wait(0.1f);
        for (int i = 0; i < 3; i++) Wheel(1);
        Assert.Equal(BlockType.Rectangle2, Editor.spawnBlockType);
        Assert.Equal(15, Editor.dragBlock!.Transform.LocalAngle, 0.1f);
        Input.MouseReleased(MouseButton.Left, Input.MousePosition);
        Wait(2);

        Vector3 first = Editor.spawnedBlocks[0].Block.Transform.Position;
        Assert.Equal((2, 0, 0), Count());
        Click(MouseButton.Middle, first);
        Assert.Equal((1, 0, 1), Count());
        Click(MouseButton.Middle, first);
        Assert.Equal((1, 1, 0), Count());
        Click(MouseButton.Middle, first);
        Assert.Equal((2, 0, 0), Count());
        Click(MouseButton.Right, first);
        Assert.Single(Editor.spawnedBlocks);
    }

    [Fact]
    public void A_level_is_written_as_it_was_until_a_hand_changes_it()
    {
        List<TargetBlockData> tower = [new(BlockType.Square, new(2, 0.6f, 0), default), new(BlockType.Trapezoid, new(2, 1.8f, 0), default)];
        Editor.SpawnLoadedBlocks(tower, [], []);
        Wait(1);
        Assert.Equal(tower, Editor.SerializeTargetBlockData().Active);
        Click(MouseButton.Left, new(6, 2, 0));
        Wait(1);
        Assert.Equal(3, Editor.SerializeTargetBlockData().Active.Count);
    }

    [Fact]
    public void A_level_that_was_saved_loads_again_with_every_role_and_keeps_its_file_when_it_is_renamed()
    {
        Window.levelFolder = folder;
        Editor.SpawnLoadedBlocks(
            [new(BlockType.Square, new(3, 0.6f, 0), default), new(BlockType.Square, new(1, 0.6f, 0), new(0, 0, 90))],
            [new(BlockType.Circle, new(5, 0.6f, 0), default)],
            [new(BlockType.Rectangle, new(-3, 0.6f, 0), default)]);
        Window.OpenSettings();
        LevelSaveSlot slot = Window.slotHolder.GetInChildren<LevelSaveSlot>()!;
        slot.folder = folder;
        slot.SaveButton.Clicked!();
        Assert.Equal("it needs a name", Window.message.Value);

        slot.slotNameField.OnPointerClick(null!);
        Input.Typed("Wal/l.\b-1");
        Wait(0.1f);
        Assert.Equal("Wal-1", slot.slotNameField.Value);
        slot.SaveButton.Clicked();
        slot.slotNameField.Value = "Стена🧱";
        slot.folder = Path.Combine(folder, "missing");
        slot.SaveButton.Clicked();
        Assert.Equal("it can't be written", Window.message.Value);
        Assert.Single(Errors);
        slot.folder = folder;
        slot.SaveButton.Clicked();
        Assert.Equal(["Стена🧱.json"], Directory.GetFiles(folder).Select(Path.GetFileName));

        LevelData level = Assert.Single(LevelFile.LoadAll(folder));
        Assert.Equal((1, "Стена🧱"), (level.id, level.name));
        Assert.Equal([90], level.activeBlocks.Select(static block => block.rotation.Z).Where(static turn => turn != 0));
        slot.LoadButton.Clicked!();
        Assert.Equal((2, 1, 1), Count());
        Assert.Single(Errors);
    }

    [Fact]
    public void The_files_of_the_game_stay_as_they_are_when_they_are_written_again()
    {
        Assert.All(
            LevelFile.LoadAll(), static level => Assert.Equal(Resources.Text("levels/constructor/" + level.name), LevelFile.Write(level)));
    }

    static (int Active, int Disabled, int Fixed) Count()
    {
        (List<TargetBlockData> active, List<TargetBlockData> disabled, List<TargetBlockData> locked) = Editor.SerializeTargetBlockData();
        return (active.Count, disabled.Count, locked.Count);
    }

    static void Point(Vector3 place)
    {
        Input.MouseMoved(OnScreen(place));
        Wait(0.1f);
    }

    static void Wheel(float notches)
    {
        Input.Scrolled(new Vector2(0, notches));
        Wait(0.1f);
    }

    static void Click(MouseButton button, Vector3 place)
    {
        Point(place);
        Input.MousePressed(button, OnScreen(place));
        Wait(0.1f);
        Input.MouseReleased(button, OnScreen(place));
        Wait(0.1f);
    }
}
