namespace Mollips;

/// <summary>The stories of the book and what belongs to them, by name.</summary>
public static class StoryLibrary
{
    /// <summary>Every story as the house sees it, in play order.</summary>
    public static StoryTimeManagerData MakeCatalogue() => new();

    /// <summary>An inactive object that runs the story's graph from the moment it is active; none for an unknown name.</summary>
    public static Template? Flow(string flowName) => null;

    /// <summary>A thing that stories bring along.</summary>
    /// <param name="name">"ball prefab"</param>
    public static Template? Prop(string name) => null;

    /// <param name="name">"map sprite"</param>
    public static Sprite? Picture(string name) => null;
}
