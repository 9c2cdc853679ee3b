using Engine;
using Mollips;

namespace Bench;

/// <summary>A story with three players in the whole house, in which all twelve creatures live and everything is unpacked.</summary>
static class StoryBench
{
    /// <summary>Most of the story, at 60 a second.</summary>
    const int FrameCount = 1800;

    public static Measurement Frame()
    {
        HouseBench.Enter();
        StoryTimeManager.Instance!.InitStoryTime("12 Hiding", null, isTest: false);
        for (int i = 0; i < 180; i++) World.Step(1f / 60, draw: true);
        return StoryTimeManager.Instance.isStoryTimePlaying
            ? Frames.Measure(FrameCount).Judge()
            : throw new InvalidOperationException("The story has not begun.");
    }
}
