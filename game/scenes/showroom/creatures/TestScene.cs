using Quillotar.PerformanceMonitor;
using Quillotar.Utils.Debug.Console;
using static Mollips.CreatureParts;

namespace Mollips.Showroom;

/// <summary>A creature that does what buttons and pointer say, to try its movements by hand; over it, how long each frame took.</summary>
static class TestScene
{
    const float FootY = -2.2f;

    static readonly string[] faces = [.. Enum.GetNames<Emotion>()];

    static readonly (string Name, string Skin)[] skins =
        [("Cat", "animals/cat"), ("Bunny", "animals/bunny"), ("Fox", "animals/fox"), ("Owl", "birds/owl")];

    public static void Build()
    {
        Stage.Camera();
        new SceneObject("events").Add<EventSystem>();
        new SceneObject("performance").Add<PerformanceMonitor>();

        // Wide enough for a long walk.
        SceneObject room = new("room");
        RoomShell.Build("house/rooms/living-room", -500, 500).Transform.SetParent(room.Transform);

        // A partner has room on both sides, beside the buttons too.
        SceneObject creature = Stand(skins[0].Skin, 1.7f), partner = Stand(skins[1].Skin, 7);
        partner.SetActive(false);
        SceneObject controls = AddColumn();
        PushButton[] modes = AddButtons(controls, ["Look", "Walk", "Sleep", "Dialog"]), emotions = AddButtons(controls, faces);
        TestScript bench = new SceneObject("bench").Add(new TestScript
        {
            sleepController = creature.Add(GrownTemplates.MakeSleep(AdultSize)),
            jumpingController = creature.Add(MakeJump()),
            eyeController = AddEyes(creature, creature.Get<SkeletonRenderer>()!),
            lookController = creature.Add(new LookController
            {
                bodyTurnRefs =
                [
                    Play("idle/bodyRightIdle01"), Play("idle/bodyRightIdle02"), Play("idle/bodyLeftIdle02"), Play("idle/bodyLeftIdle01"),
                ],
            }),
            walkController = creature.Add(MakeWalk(runSpeed: 3)),
            emotionController = creature.Add(new EmotionController
            {
                faceNeutralRefs = [Play("emotions/faceNeutral01")],
                facePositiveRefs = [Play("emotions/facePositive01")],
                faceNegativeRefs = [Play("emotions/faceNegative01")],
                faceEmptyRefs = [Play("emotions/faceEmpty01")],
            }),
            dialogController = AddBubble(creature, AdultSize),
            dialogPartner = AddBubble(partner, AdultSize),
            background = room.Transform,
            currentSpeed = AddSpeed(controls, "Speed"),
            targetSpeed = AddSpeed(controls, "Wanted speed"),
            debugCircle = AddMarker(),
            modeButtons = modes,
            emotionButtons = emotions,
            dialogAsset = new DialogReferenceAsset { Dialog = MakeTalk() },
        });
        Action[] chosen = [bench.SetLook, bench.SetWalk, bench.SetSleep, bench.SetDialog];
        for (int i = 0; i < chosen.Length; i++) modes[i].Clicked = chosen[i];
        for (int i = 0; i < faces.Length; i++)
        {
            int emotion = i;
            emotions[i].Clicked = () => bench.SetEmotion(emotion);
        }

        SceneObject more = ConsoleControls.Grid(controls, 150);
        foreach ((string name, string skin) in skins) ConsoleControls.Button(more, name, () => bench.ActivateSkin(skin));
        ConsoleControls.Button(more, "Take brush", bench.ActivateAttachment);
        ConsoleControls.Button(more, "Drop brush", bench.DeactivateAttachment);
        ConsoleControls.Button(more, "Other scene", bench.ReloadScene);
    }

    /// <summary>What follows the pointer.</summary>
    public static Transform AddMarker()
    {
        SceneObject marker = new("pointer");
        marker.Transform.LocalScale = new Vector3(0.6f);
        marker.Add(new SpriteRenderer { Sprite = Resources.Sprite("ui/console/dot"), Colour = new Colour(1, 0, 0.4f, 0.6f) });
        return marker.Transform;
    }

    public static SceneObject Stand(string skin, float x)
    {
        SceneObject figure = new(skin);
        figure.Transform.Position = new Vector3(x, FootY, 0);
        figure.Transform.LocalScale = new Vector3(AdultSize);
        figure.Add(new SkeletonRenderer("creature", skin));
        Figure.AddShadow(figure);
        return figure;
    }

    static SceneObject AddColumn()
    {
        SceneObject column = ConsoleControls.Column(Controls.Canvas());
        RectTransform place = column.RectTransform;
        place.Anchor = place.Pivot = Vector2.UnitY;
        place.Size = new Vector2(320, 100);
        place.AnchoredPosition = new Vector2(24, -80);
        column.Get<StackLayout>()!.Spacing = 12;
        return column;
    }

    static PushButton[] AddButtons(SceneObject controls, string[] names)
    {
        SceneObject grid = ConsoleControls.Grid(controls, 150);
        return [.. names.Select(name => ConsoleControls.Button(grid, name))];
    }

    static Slider AddSpeed(SceneObject controls, string name)
    {
        const float Fastest = 5;
        ConsoleControls.Label(controls, name, Controls.Ink);
        Slider slider = Controls.Slider(controls, 300);
        slider.Owner.RectTransform.Size = new Vector2(300, 56);
        (slider.Min, slider.Max) = (-Fastest, Fastest);
        return slider;
    }

    static Dialog MakeTalk()
    {
        DialogItem listens = new("listens", Emotion.Empty, null, DialogState.Listen);
        DialogItem loves = new("loves", Emotion.Positive, Emoticons.Love, DialogState.Talk);
        DialogItem hungers = new("is hungry", Emotion.Negative, Emoticons.Food, DialogState.Talk);
        DialogItem[][] stages = [[loves, listens], [listens, hungers], [loves, loves]];
        return new Dialog([.. stages.Select(static items => new DialogStage(0, items))]);
    }
}
