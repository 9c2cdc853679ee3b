namespace Mollips;

/// <summary>What became of something on its way into a slot.</summary>
public enum OnPopulateState
{
    Populated,

    /// <summary>The slot did not take it.</summary>
    NotPopulated,

    /// <summary>It could not even set out.</summary>
    Stopped,
}
