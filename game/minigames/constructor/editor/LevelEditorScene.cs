namespace Mollips.ConstructorMinigame;

/// <summary>Makes the levels of the building site. No part of the game leads here.</summary>
static class LevelEditorScene
{
    /// <summary>The files from which the game is built.</summary>
    static readonly string levels = Path.GetFullPath(Path.Combine(Resources.Folder, "..", "..", "assets", "levels", "constructor"));

    public static void Build()
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(viewHeight: 4.5f);
        SceneObject surroundings = SiteTemplate.AddScenery(out SceneObject ornaments);
        new SceneObject("view").Add(new SiteView
        {
            camera = camera,
            surroundings = surroundings,
            ornaments = ornaments,
            leftWall = SiteTemplate.AddWall(side: 1),
            rightWall = SiteTemplate.AddWall(side: -1),
        });
        SceneObject preview = new("preview");
        LevelEditor editor = new SceneObject("editor").Add(new LevelEditor
        {
            blockTemplates = BlockTemplate.All,
            mouseFollowSprite = preview.Add(new SpriteRenderer { Colour = new Colour(1, 1, 1, 0.5f), SortingOrder = 3 }),
        });
        EditorScreenTemplate.Build(screen, editor, levels);
    }
}
