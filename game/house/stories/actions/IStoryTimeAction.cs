namespace Mollips;

/// <summary>A step of a story that stands in the scene itself instead of its script.</summary>
public interface IStoryTimeAction
{
    void Begin(Action? onComplete, Action<float>? onProgress);
}
