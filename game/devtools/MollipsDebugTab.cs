using Quillotar.Utils.Debug.Console;
using static Mollips.DebugTab;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <summary>The game's own tab of the makers' console: whatever takes a player hours, at once.</summary>
public sealed partial class MollipsDebugTab : Component
{
    static readonly string[] pageNames = ["Stories", "Pets", "Items", "Misc", "Jumper", "Racing", "Golf", "A/B test"];

    readonly List<StoryTimeTestItem> storyItems = [];
    readonly List<PetsTestItem> petsItems = [];
    readonly List<ItemsTestItem> itemsItems = [];
    readonly List<GolfLevelTestItem> golfLevelItems = [];

    /// <summary>What shows only in its scene, and what stands there elsewhere.</summary>
    readonly List<(string Scene, SceneObject Contents, SceneObject Way)> places = [];

    readonly PushButton[] pageButtons = new PushButton[pageNames.Length];

    /// <summary>The scene that was open when the tab was last shown.</summary>
    string currentScene = "";

    SceneObject StoriesScrollContent = null!, PetsScrollContent = null!, ItemsScrollContent = null!, GolfLevelsScrollContent = null!;

    public static Template Template { get; } = Tab("Mollips", static tab => tab.Add<MollipsDebugTab>());

    /// <summary>The pages, by <see cref="ButtonType"/>.</summary>
    public SceneObject[] TabObjects { get; } = new SceneObject[pageNames.Length];

    public void EnableTab(ButtonType page)
    {
        DisableTabs();
        TabObjects[(int)page].SetActive(true);
        pageButtons[(int)page].IsChosen = true;
    }

    /// <summary>Lists what there is in this scene.</summary>
    public void Instance_OnSceneLoadedEvent(string sceneName)
    {
        currentScene = sceneName;
        ClearLists();
        foreach ((string scene, SceneObject contents, SceneObject way) in places)
        {
            contents.SetActive(scene == sceneName);
            way.SetActive(scene != sceneName);
        }

        if (sceneName == SceneTransitionManager.HOUSE_SCENE_NAME)
        {
            ListStories();
            ListPets();
            ListItems();
        }
        else if (sceneName == SceneTransitionManager.GOLF_SCENE_NAME)
        {
            ListGolfLevels();
        }

        ShowCheats();
        ShowABTestState();
        foreach (Action show in boosterCounts) show();
    }

    protected override void Wake() => Init();

    protected override void OnEnabled() => Instance_OnSceneLoadedEvent(Scenes.ActiveName);

    protected override void OnDestroyed() => ClearSubscriptions();

    /// <summary>Builds the pages and shows the one with the cheats. The game starts without them: few players ever see one.</summary>
    void Init()
    {
        SceneObject buttons = Grid(Owner, 188);
        foreach (ButtonType page in Enum.GetValues<ButtonType>())
        {
            string name = pageNames[(int)page];
            pageButtons[(int)page] = Button(buttons, name, () => EnableTab(page));
            TabObjects[(int)page] = Page(Owner, name);
        }

        SceneObject stories = InHouse(ButtonType.Stories, "Stories play in the house.");
        SceneObject all = Line(stories);
        Label(all, "Start a story, which plays behind the console, or count it as played.");
        Button(all, "Finish all", FinishAllStories);
        StoriesScrollContent = List(stories);
        PetsScrollContent = List(InHouse(ButtonType.Pets, "The creatures live in the house."));
        ItemsScrollContent = List(InHouse(ButtonType.Items, "Furniture stands in the house."));
        GolfLevelsScrollContent = List(InMinigame(ButtonType.Golf, Minigame.Golf, "Its levels are known only while golf is open."));
        AddMiscPage();
        AddJumperPage();
        AddRacingPage();
        AddABTestPage();
        EnableTab(ButtonType.Misc);
    }

    void DisableTabs()
    {
        foreach (SceneObject page in TabObjects) page.SetActive(false);
        foreach (PushButton button in pageButtons) button.IsChosen = false;
    }

    SceneObject InHouse(ButtonType page, string need) => InScene(
        page, SceneTransitionManager.HOUSE_SCENE_NAME, need, "Open the house",
        static () => GameManager.Instance!.ChangeScene(SceneTransitionManager.HOUSE_SCENE_NAME));

    SceneObject InMinigame(ButtonType page, Minigame game, string need) => InScene(
        page, MinigameManager.SceneOf(game), need, "Open it",
        () => MinigameManager.Instance!.LoadMinigame(game, "", didMinigameRestart: false));

    /// <returns>What shows while the scene is open. Elsewhere the page says what it needs, and leads there.</returns>
    SceneObject InScene(ButtonType page, string scene, string need, string invitation, Func<bool> go)
    {
        SceneObject parent = TabObjects[(int)page], way = Line(parent, isRow: true), contents = Page(parent, "contents");
        Label(way, need);
        Button(way, invitation, () => Run(Visit(go)));
        places.Add((scene, contents, way));
        return contents;
    }

    IEnumerator<Wait> Visit(Func<bool> go)
    {
        if (!go()) yield break;
        while (SceneTransitionManager.Instance is { IsTransitionActive: true }) yield return Wait.NextFrame;
        Instance_OnSceneLoadedEvent(Scenes.ActiveName);
    }

    /// <summary>On a page that was never open the rows never woke, so they are not told when they are destroyed.</summary>
    void ClearSubscriptions()
    {
        foreach (StoryTimeTestItem row in storyItems) row.ClearSubscriptions();
        foreach (PetsTestItem row in petsItems) row.ClearSubscriptions();
    }

    void ClearLists()
    {
        ClearSubscriptions();
        Clear(storyItems);
        Clear(petsItems);
        Clear(itemsItems);
        Clear(golfLevelItems);

        static void Clear<T>(List<T> rows) where T : Component
        {
            foreach (T row in rows) row.Owner.DestroyNow();
            rows.Clear();
        }
    }

    void ListStories()
    {
        if (StoryTimeManager.Instance is not { } stories) return;
        foreach (DisplayKVP<StoryTimeScriptableObject> story in stories.Manager.storyTimeDict)
        {
            StoryTimeTestItem row = StoryTimeTestItem.Add(StoriesScrollContent);
            row.Init(story.Key, stories.IsStoryTimeFinished(story.Key), story.Value.isLive);
            storyItems.Add(row);
        }
    }

    void ListPets()
    {
        foreach (DisplayKVP<AnimalData> creature in AnimalManager.Instance!.Data.animalDict)
        {
            PetsTestItem row = PetsTestItem.Add(PetsScrollContent);
            row.Init(creature.Key);
            petsItems.Add(row);
        }
    }

    void ListItems()
    {
        if (ItemManager.Instance is not { } items) return;
        foreach (ItemBase item in items.activeItemDict.Values)
        {
            if (item == null || item.itemTag == "") continue;
            ItemsTestItem row = ItemsTestItem.Add(ItemsScrollContent);
            row.Init(item, item.itemTag);
            itemsItems.Add(row);
        }
    }

    void ListGolfLevels()
    {
        if (Golf.GameManager.Instance is not { } golf) return;
        for (int i = 0; i < golf.gameLevels.Count; i++)
        {
            if (golf.gameLevels[i] is not { } level) continue;
            GolfLevelTestItem row = GolfLevelTestItem.Add(GolfLevelsScrollContent);
            row.Init(level.Name, i);
            golfLevelItems.Add(row);
        }
    }

    void FinishAllStories()
    {
        foreach (StoryTimeTestItem row in storyItems) row.Finish();
    }
}
