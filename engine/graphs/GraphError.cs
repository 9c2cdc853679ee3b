namespace Engine;

/// <summary>A node cannot do its work: its flow ends there, all others go on.</summary>
public sealed class GraphError(string text) : Exception(text);
