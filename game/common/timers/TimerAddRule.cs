namespace Mollips;

/// <summary>What happens when a timer is added under a key that has one already.</summary>
public enum TimerAddRule
{
    /// <summary>It is reset to the new span; the caller starts it again.</summary>
    OverrideTime = 0,

    /// <summary>The span is added to it.</summary>
    ExtendTime = 1,

    /// <summary>It stays as it is.</summary>
    Cancel = 2,
}
