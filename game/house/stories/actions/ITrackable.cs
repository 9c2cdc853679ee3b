namespace Mollips;

/// <summary>Something that takes its time and can be watched.</summary>
public interface ITrackable
{
    /// <summary>From 0 to 1.</summary>
    float GetProgress();
}
