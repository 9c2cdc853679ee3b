namespace Engine;

/// <summary>What an animator does at a time.</summary>
sealed record AnimatorState(string Name, Motion? Motion)
{
    public readonly List<Way> Ways = [];
}
