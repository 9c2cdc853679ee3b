namespace Mollips;

/// <summary>Finds the templates that data names: flows and things of stories, and things that stories leave in the house.</summary>
public static class ResourcesHelper
{
    public const string
        UNLOCKABLE_ITEM_FOLDER = "Unlockable Items/", STORY_FLOW_FOLDER = "Stories/", STORY_PROP_FOLDER = "StoryTime/Prefabs/";

    /// <summary>By folder and name. Whoever makes them puts them in.</summary>
    public static Dictionary<string, Template> Templates { get; } = [];

    public static Template? GetUnlockableItem(string name) => Templates.GetValueOrDefault(UNLOCKABLE_ITEM_FOLDER + name);

    /// <summary>A thing that stories bring along.</summary>
    /// <param name="name">"ball prefab"</param>
    public static Template? GetStoryProp(string name) => Templates.GetValueOrDefault(STORY_PROP_FOLDER + name);

    /// <summary>At the head of the next frame.</summary>
    /// <param name="onFlowGet">Gets none when there is no such flow, or when it is damaged.</param>
    public static void GetStoryTimeFlowAsync(string name, Action<Template?> onFlowGet) =>
        SynchronizationContext.Current!.Post(_ => onFlowGet(GetStoryTimeFlow(name)), null);

    static Template? GetStoryTimeFlow(string name) => Templates.GetValueOrDefault(STORY_FLOW_FOLDER + name);
}
