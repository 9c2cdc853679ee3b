using Engine;
using Look;
using Mollips.ConstructorMinigame;
using Quillotar;

namespace Bench;

/// <summary>The largest formation and so many blocks that thirty lie on the site, while a finger carries one more across them.</summary>
static class ConstructorBench
{
    const int FrameCount = 600, Level = 24, Blocks = 30;

    public static Measurement Frame()
    {
        FreshGame.Begin();
        SavedData.SetString(LevelMapManager.LevelSavedataKey, $"{Level};1");
        Scenes.Load("Constructor");
        Wait(0.5f);
        GameManager game = GameManager.Instance!;
        game.LoadLevel(LevelMapManager.Instance!.levels[^1].levelData, null);
        while (!game.IsBuilding) Wait(0.1f);
        for (int i = 0; i < Blocks; i++)
        {
            game.SpawnNewBlock((BlockType)(i % 10), playSound: false).Transform.Position = new Vector3((i % 4 * 3.7f) - 5.5f, 0.7f + (i / 4 * 1.3f), 0);
        }

        Wait(2);
        new SceneObject("child").Add<Child>();
        return Frames.Measure(FrameCount).Judge();
    }

    static void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 1f / 60) World.Step(1f / 60, draw: true);
    }

    /// <summary>Takes a block out of the strip and waves it about.</summary>
    sealed class Child : Component
    {
        static readonly Vector2 strip = new(1506, 500);

        protected override void Start() => Input.Began(1, strip);

        protected override void Update() =>
            Input.Moved(1, new Vector2(700 + (500 * MathF.Sin((float)Time.Now)), 400 + (200 * MathF.Cos((float)Time.Now * 1.7f))));
    }
}
