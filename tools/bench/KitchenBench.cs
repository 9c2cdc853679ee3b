using Engine;

namespace Bench;

/// <summary>The kitchen with its cat and its owl.</summary>
static class KitchenBench
{
    public static Measurement DrawCalls()
    {
        World.Reset();
        Scenes.Load("Showroom/Kitchen");
        int most = 0;
        for (int i = 0; i < 300; i++)
        {
            World.Step(1f / 30, draw: true);
            most = Math.Max(most, DrawList.Main.Batches.Length);
        }

        return new Measurement($"{most} draw calls", "20", most is > 0 and <= 20);
    }
}
