using Engine;
using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Bench;

/// <summary>The story with the most things in it, while all twelve creatures live in the house.</summary>
static class StoryBench
{
    const string Story = "Stories/07-balls";

    /// <summary>Almost to its end.</summary>
    const int Frames = 2000;

    public static Measurement Memory()
    {
        Open();
        long bytes = MedianFrame.Measure(Frames).Bytes;
        return new Measurement($"{bytes} bytes in the median frame", "0", bytes == 0);
    }

    public static Measurement Time()
    {
        Open();
        double time = MedianFrame.Measure(Frames).Milliseconds;
        return new Measurement($"{time:0.00} ms in the median frame", "at most 4", time <= 4);
    }

    static void Open()
    {
        FreshGame.Begin();
        foreach (DisplayKVP<AnimalData> creature in CreatureCatalogue.Make().animalDict)
        {
            SavedData.SetInt(AnimalPrefix + creature.Key, (int)AnimalStage.Adult);
        }

        Scenes.Load(Story);
        while (StoryTimeManager.Instance is not { isStoryTimePlaying: true }) World.Step(1f / 60, draw: true);
        for (int i = 0; i < 60; i++) World.Step(1f / 60, draw: true);
    }
}
