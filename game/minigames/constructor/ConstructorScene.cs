namespace Mollips.ConstructorMinigame;

/// <summary>The sandbox behind the hatch in the kitchen.</summary>
static class ConstructorScene
{
    public static void Build()
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(viewHeight: 4.5f);
        SceneObject surroundings = SiteTemplate.AddScenery(out SceneObject ornaments);
        Collider2D leftWall = SiteTemplate.AddWallCollider(), rightWall = SiteTemplate.AddWallCollider();
        Transform formation = SiteTemplate.AddFormation(out SpriteRenderer toy, out Effect celebration);
        Bulldozer bulldozer = SiteTemplate.AddBulldozer(rightWall);
        SceneObject tools = SiteScreenTemplate.AddTools(screen, bulldozer.DriveBy, out ConstructorInventory inventory);
        SceneObject map = SiteScreenTemplate.AddMap(screen, LevelFile.LoadAll());
        ConstructorWinUI winWindow = SiteScreenTemplate.AddWinWindow(screen, celebration);
        new SceneObject("view").Add(new SiteView
        {
            camera = camera,
            leftWall = SiteTemplate.AddWall(side: 1),
            rightWall = SiteTemplate.AddWall(side: -1),
            surroundings = surroundings,
            ornaments = ornaments,
            tools = tools.RectTransform,
            winPlace = (RectTransform)winWindow.Transform.Parent!,
        });
        new SceneObject("hint").Add<BuildingHint>();
        new SceneObject("constructor").Add(new GameManager
        {
            minigameType = Minigame.Constructor,
            blockList = BlockTemplate.All,
            targetFinalGraphicRenderer = toy,
            targetBlockParent = formation,
            targetBlockTemplate = SiteTemplate.Outline,
            inventory = inventory,
            dumpster = SiteTemplate.AddDumpster(surroundings),
            bulldozer = bulldozer,
            mapUI = map,
            gameplayUI = tools,
            leftWallCollider = leftWall,
            rightWallCollider = rightWall,
            winUI = winWindow,
            celebration = celebration,
            backgroundMusic = Sounds.Music("music_site"),
            blockSpawnSFX = Sounds.Effect("block_appear"),
            levelCompleteSFX = Sounds.Effect("jingle_done"),
            levelWinSFX = Sounds.Effect("jingle_win"),
            uiClick = Sounds.Effect("ui_button"),
        });
    }
}
