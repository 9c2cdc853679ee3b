using Quillotar.Utils.Debug.Console;

namespace Mollips.Showroom;

/// <summary>One creature jumps to wherever the pointer is pressed, another goes through all its jumps, and a sound repeats quickly.</summary>
static class JumpShowroom
{
    public static void Build()
    {
        Stage.Camera();
        new SceneObject("events").Add<EventSystem>();
        Sounds.AddManager();
        SceneObject creature = TestScene.Stand("animals/cat", 0);
        new SceneObject("hand").Add(new JumpingControllerInputManager
        {
            debugCircle = TestScene.AddMarker(),
            controller = creature.Add(CreatureParts.MakeJump()),
        });
        string[] moves = ["FrontBounce", "RightStart", "RightFly", "RightLand", "RightSlide"];
        TestScene.Stand("animals/fox", -6).Add(new DynamicAnimationsTestScript
        {
            animationRefs = [.. moves.Select(static move => CreatureParts.Play($"jump/body{move}01"))],
        });

        SceneObject sound = new("sound");
        AudioSourceTest test = sound.Add(new AudioSourceTest { source = sound.Add<SoundSource>(), clip = Resources.Clip("jump_floor")! });
        PushButton button = ConsoleControls.Button(Controls.Canvas(), "Sound", test.RunTest);
        button.Owner.RectTransform.Anchor = Vector2.UnitY;
        button.Owner.RectTransform.AnchoredPosition = new Vector2(90, -50);
    }
}
