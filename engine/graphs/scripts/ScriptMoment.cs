namespace Engine;

/// <summary>Things that happen at the same time.</summary>
public sealed record ScriptMoment(ScriptMoment.Stage When, float Time, List<ScriptAction> Actions)
{
    public enum Stage
    {
        /// <summary>Before the actors are called.</summary>
        Before,

        /// <summary>While the screen is dark, at the beginning or between two scenes.</summary>
        Dark,
        Open,

        /// <summary>In the dark behind the last scene, or when somebody has seen enough.</summary>
        End,
    }

    /// <summary>It belongs to the moment before it.</summary>
    internal bool IsLater { get; init; }
}
