using Engine;
using Look;
using Mollips.Golf;
using Quillotar;

namespace Bench;

/// <summary>The longest golf level, with all kinds of gadgets, while somebody presses one button after the other.</summary>
static class GolfBench
{
    const int FrameCount = 600, LastLevel = 11;

    public static Measurement Frame()
    {
        FreshGame.Begin();
        SavedData.SetInt(GameManager.completedLevelSaveData, LastLevel - 1);
        Scenes.Load("Golf");
        for (int i = 0; GameManager.Instance is not { gameRunning: true }; i++) World.Step(1f / 60, draw: true);
        new SceneObject("child").Add<Child>();
        return Frames.Measure(FrameCount).Judge();
    }

    /// <summary>Presses each button for half a second, and goes on after a loss.</summary>
    sealed class Child : Component
    {
        const float Half = 0.5f;

        static readonly InteractableColor[] colours =
            [InteractableColor.GREEN, InteractableColor.YELLOW, InteractableColor.RED, InteractableColor.BLUE];

        int presses;

        protected override void Start() => Run(Play());

        IEnumerator<Wait> Play()
        {
            while (true)
            {
                InteractableColor colour = colours[presses++ % colours.Length];
                InteractablesHandler.Instance!.CallEventDown(colour);
                yield return Wait.Seconds(Half);
                InteractablesHandler.Instance!.CallEventUp(colour);
                yield return Wait.Seconds(Half);
                GameManager.Instance!.PartialRestart();
            }
        }
    }
}
