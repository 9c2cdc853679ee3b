namespace Engine;

/// <summary>One thing that happens in a play: "star throw to -45 -3 high 0.7 in 1.1".</summary>
public sealed class ScriptAction
{
    public required int Line { get; init; }

    /// <summary>None for a meeting, or when it stops something.</summary>
    public ScriptWord? Word { get; init; }

    public string Who { get; init; } = "";

    /// <summary>What has been said: numbers, places and the like; names and all else as text.</summary>
    public Dictionary<ScriptWord.Detail, object> Values { get; } = [];

    /// <summary>It can be stopped by this name.</summary>
    public string Label { get; set; } = "";

    /// <summary>Stops what has this label.</summary>
    public string Stops { get; init; } = "";

    /// <summary>Goes on when two actions have come to the same meeting.</summary>
    public string Meets { get; init; } = "";

    /// <summary>What comes when it has ended.</summary>
    public ScriptAction? Then { get; set; }

    /// <summary>What comes when this share of it is done.</summary>
    public (float Share, ScriptAction Action)? When { get; set; }
}
