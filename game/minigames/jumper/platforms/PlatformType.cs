namespace Mollips.JumperV3;

/// <summary>The kinds of leaves.</summary>
public enum PlatformType
{
    Normal,

    /// <summary>Breaks under whoever stands on it, for good.</summary>
    Collapsing,

    /// <summary>Rolls itself up and out again.</summary>
    OnOff,

    /// <summary>Folds as soon as it has been touched, and comes up again.</summary>
    CollapsingFast,
    Finish,
}
