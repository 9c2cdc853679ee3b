using Quillotar.Utils.Debug.Console;

namespace Mollips.Showroom;

/// <summary>A creature that jumps to wherever the pointer is pressed, beside one that shows all its jumps; and a sound in quick repetition.</summary>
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
        string[] moves = ["jump/bodyFrontBounce01", "jump/bodyRightStart01", "jump/bodyRightFly01", "jump/bodyRightLand01", "jump/bodyRightSlide01"];
        TestScene.Stand("animals/fox", -6).Add(new DynamicAnimationsTestScript
        {
            animationRefs = [.. moves.Select(static move => CreatureParts.Play(move))],
        });

        SceneObject sound = new("sound");
        AudioSourceTest test = sound.Add(new AudioSourceTest { source = sound.Add<SoundSource>(), clip = Resources.Clip("jump_floor")! });
        PushButton button = ConsoleControls.Button(Controls.Canvas(), "Sound", test.RunTest);
        button.Owner.RectTransform.Anchor = Vector2.UnitY;
        button.Owner.RectTransform.AnchoredPosition = new Vector2(90, -50);
    }
}
