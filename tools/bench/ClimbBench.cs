using System.Diagnostics;
using Engine;
using Look;
using Mollips.JumperV3;
using Quillotar;

namespace Bench;

/// <summary>The climb in a high level, with all boosters at work.</summary>
static class ClimbBench
{
    /// <summary>From one level to the next, without the iris.</summary>
    public static Measurement Start()
    {
        Enter();
        long start = Stopwatch.GetTimestamp();
        Enter();
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        return new Measurement($"{seconds:0.00} s", "0.5 s", seconds <= 0.5);
    }

    /// <summary>The second of two flights: by then everything has been there once.</summary>
    public static Measurement Frame()
    {
        const int FlightFrames = 240;
        FreshGame.Begin();
        SavedData.SetInt(GameManager.CompletedLevelsDataString, 100);
        SavedData.SetString(GameManager.BoostersDataString, "2|2|2");
        Enter();
        UseAll();
        for (int i = 0; i < FlightFrames + 60; i++) World.Step(1f / 60, draw: true);
        UseAll();
        for (int i = 0; i < 20; i++) World.Step(1f / 60, draw: true);
        return Frames.Measure(FlightFrames - 40).Judge();
    }

    static void Enter()
    {
        SceneLoad load = Scenes.Load("JumperV3")!;
        while (!load.IsDone) World.Step(1f / 60, draw: true);
        World.Step(1f / 60, draw: true);
    }

    static void UseAll()
    {
        foreach (Booster booster in (Booster[])[Booster.CoinsGenerator, Booster.Magnet, Booster.JetPack])
        {
            GameManager.Instance!.display.OnPressBooster((int)booster);
        }
    }
}
