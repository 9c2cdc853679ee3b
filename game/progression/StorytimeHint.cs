namespace Mollips;

/// <summary>Stands where a story can be begun.</summary>
public abstract class StorytimeHint : PressableHint
{
    public string StKey { get; init; } = "";
}
