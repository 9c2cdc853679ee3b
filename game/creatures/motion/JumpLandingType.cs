namespace Mollips;

public enum JumpLandingType
{
    /// <summary>Instant or Slide, by chance.</summary>
    Any = 0,

    /// <summary>Right where it lands.</summary>
    Instant = 1,

    /// <summary>It slides on a little.</summary>
    Slide = 2,

    /// <summary>It plays no landing: the caller goes on from there.</summary>
    None = 3,
}
