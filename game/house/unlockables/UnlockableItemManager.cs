using Quillotar;

namespace Mollips;

/// <summary>Puts into the house what the stories have left there, and takes away what later ones take along.</summary>
public sealed class UnlockableItemManager : Component
{
    public required UnlockableItemManagerData Manager;

    /// <summary>Holds whatever names no other object.</summary>
    public required Transform objectParent;

    readonly Dictionary<string, SceneObject> spawnedObjects = [];

    public delegate void ManagerLoadedEvent();

    /// <summary>Everything is in its place.</summary>
    public static event ManagerLoadedEvent? OnUnlockableItemManagerLoaded;

    public static UnlockableItemManager? Instance { get => field.Living(); private set; }

    /// <param name="spawnedDuringStoryTime">It goes with the story that asks for it, unless the house has it already.</param>
    public SceneObject? SpawnItem(string name, UnlockableItemScriptableObject item, bool spawnedDuringStoryTime)
    {
        if (spawnedObjects.TryGetValue(name, out SceneObject? there)) return there;
        if (item.UnlockableItemPrefab?.Copy(item.pos) is not { } thing)
        {
            Log.Error($"There is no \"{item.prefabName}\" to put into the house.");
            return null;
        }

        thing.Transform.Rotation = Angles.FromEuler(item.rot);
        SetParent(item, thing);
        if (spawnedDuringStoryTime) StoryTimeManager.Instance?.AddSpawnedObjectToCreateObjectsList(thing);
        else spawnedObjects[name] = thing;
        return thing;
    }

    public void DespawnItem(SceneObject item) => DespawnItem(spawnedObjects.FirstOrDefault(entry => entry.Value == item).Key ?? "");

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;

        Instance = this;
        if (StoryTimeManager.Instance is not null) Init();
        else StoryTimeManager.OnStoryTimeManagerLoad += Init;
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= Init;
        StoryTimeManager.OnStoryTimeFinished -= SpawnAndRemoveItemsAfterStoryTime;
    }

    void DespawnItem(string item)
    {
        if (spawnedObjects.Remove(item, out SceneObject? thing))
        {
            thing.Destroy();
            Log.Info($"Item {item} despawned!");
        }
        else
        {
            Log.Info($"Item {item} doesn't exist in list can't despawn!");
        }
    }

    void SetParent(UnlockableItemScriptableObject item, SceneObject thing) =>
        thing.Transform.SetParent((item.root == "" ? null : SceneObject.Find(item.root)?.Transform) ?? objectParent);

    void Init()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= Init;
        StoryTimeManager.OnStoryTimeFinished += SpawnAndRemoveItemsAfterStoryTime;
        List<string> finished = StoryTimeManager.Instance!.FinishedStoryTimes;
        foreach (DisplayKVP<UnlockableItemScriptableObject> entry in Manager.itemDict)
        {
            string comesWith = entry.Value.activeAfterStorytime.name;
            bool isThere = (comesWith == StoryTimeItem.Beginning || finished.Contains(comesWith))
                && !finished.Contains(entry.Value.inactiveAfterStorytime.name);
            if (isThere) SpawnItem(entry.Key, entry.Value, spawnedDuringStoryTime: false);
        }

        OnUnlockableItemManagerLoaded?.Invoke();
    }

    void SpawnAndRemoveItemsAfterStoryTime(string storyTime)
    {
        foreach (DisplayKVP<UnlockableItemScriptableObject> entry in Manager.itemDict)
        {
            bool comes = entry.Value.activeAfterStorytime.name == storyTime, goes = entry.Value.inactiveAfterStorytime.name == storyTime;
            if (comes && !goes) SpawnItem(entry.Key, entry.Value, spawnedDuringStoryTime: false);
            else if (goes) DespawnItem(entry.Key);
        }
    }
}
