namespace Mollips.Showroom;

/// <summary>
/// Creatures without a mind of their own: two talk, one eats, one turns to the pointer, and one runs on the spot and looks at it.
/// </summary>
static class PuppetShowroom
{
    public static void Build()
    {
        Room.Build();
        _ = Emoticons.AddManager();
        new SceneObject("strings").Add<Strings>();
    }

    sealed class Strings : Component
    {
        const float Z = -4.5f;

        readonly Transform pointer = new SceneObject("pointer").Transform;
        LookController turner = null!;

        protected override void Start()
        {
            Run(Talk([AddTalker("animals/cat", -6), AddTalker("birds/owl", -3)]));
            Eat(Figure.Stand("animals/bunny", 0, Z));
            turner = AddTurner(Figure.Stand("animals/dragon", 3.2f, Z));
            AddRunner(Figure.Stand("animals/fox", 6.3f, Z));
        }

        protected override void Update()
        {
            pointer.Position = Camera.Main!.FromScreen(Input.Pointer.Position.At(0)) with { Z = Z };
            turner.RotateAt(pointer.Position);
        }

        static DialogController AddTalker(string skin, float x)
        {
            DialogController talker = CreatureParts.AddBubble(Figure.Stand(skin, x, Z), CreatureParts.AdultSize);
            talker.Init();
            return talker;
        }

        static IEnumerator<Wait> Talk(DialogController[] both)
        {
            const float Seconds = 2.5f;
            DialogItem listen = new("listens", Emotion.Empty, null, DialogState.Listen);
            DialogItem love = new("loves", Emotion.Positive, Emoticons.Love, DialogState.Talk);
            DialogItem hunger = new("is hungry", Emotion.Negative, Emoticons.Food, DialogState.Talk);
            Dialog talk = new([new DialogStage(Seconds, [love, listen]), new DialogStage(Seconds, [listen, hunger])]);
            DialogMaster master = new SceneObject("talk").Add<DialogMaster>();
            while (true)
            {
                master.PlayDialog(talk, both);
                yield return Wait.Seconds(Seconds * talk.stages.Length);
            }
        }

        static void Eat(SceneObject figure)
        {
            EatingController mouth = figure.Add(new EatingController
            {
                bodyFrontEatStartRefs = [CreatureParts.Play("food/bodyFrontEatStart01")],
                bodyFrontEatRefs = [CreatureParts.Play("food/bodyFrontEat01")],
                bodyFrontEatEndRefs = [CreatureParts.Play("food/bodyFrontEatEnd01")],
            });
            mouth.Init();
            mouth.ActivateAttachment(figure.Get<SkeletonRenderer>()!, new AttachmentData("food", "food", "apple"));
            Begin();

            void Begin() => mouth.StartEatFor(3, Begin);
        }

        static LookController AddTurner(SceneObject figure)
        {
            string[] views = ["idle/bodyRightIdle01", "idle/bodyLeftIdle01", "idle/bodyLeftIdle02", "idle/bodyRightIdle02"];
            LookController turner = figure.Add(new LookController { bodyTurnRefs = [.. views.Select(static view => CreatureParts.Play(view))] });
            turner.Init();
            return turner;
        }

        void AddRunner(SceneObject figure)
        {
            figure.Add(new WalkController { runRightRefs = [CreatureParts.Play("movement/bodyRightRun01")], runSpeed = 3 });
            figure.Add(new EmotionController { facePositiveRefs = [CreatureParts.Play("emotions/facePositive01")] });
            CreatureParts.AddEyes(figure, figure.Get<SkeletonRenderer>()!);
            figure.Add(new MollipAnimatorController { walkSpeed = 4, emotion = Emotion.Positive, lookPosition = pointer });
        }
    }
}
