using Mollips;

namespace Tests;

/// <summary>Creatures that nobody drives: they walk on the spot, look, make faces, eat and talk as they are told.</summary>
public sealed class PuppetTests : FreshKit
{
    readonly SkeletonRenderer figure;

    public PuppetTests()
    {
        StartStore();
        World.Build(() => _ = Emoticons.AddManager());
        figure = new SceneObject("puppet").Add(new SkeletonRenderer("creature", "animals/cat"));
    }

    [Fact]
    public void A_puppet_walks_looks_and_smiles_as_it_is_set()
    {
        figure.Owner.Add(new WalkController
        {
            stayRefs = [Play("idle/bodyFrontIdle02")],
            walkRightRefs = [Play("movement/bodyRightWalk01")],
            runLeftRefs = [Play("movement/bodyLeftRun01")],
            runSpeed = 6,
        });
        figure.Owner.Add(
            new EmotionController { facePositiveRefs = [Play("emotions/facePositive01")], faceEmptyRefs = [Play("emotions/faceEmpty01")] });
        EyeController eyes = CreatureParts.AddEyes(figure.Owner, figure);
        Transform thing = new SceneObject("thing").Transform;
        thing.Position = new Vector3(5, 3, 0);
        MollipAnimatorController puppet = figure.Owner.Add(new MollipAnimatorController { lookPosition = thing });
        World.Step(0.1f);
        Assert.Equal(("idle/bodyFrontIdle02", ""), (Shown(0), Shown(2)));
        (puppet.walkSpeed, puppet.emotion) = (-4, Emotion.Positive);
        World.Step(0.1f);
        Assert.Equal(("movement/bodyLeftRun01", "emotions/facePositive01"), (Shown(0), Shown(2)));
        Wait(1);
        Assert.InRange(Vector3.Distance(thing.Position, eyes.eyeControl.Transform.Position), 0, 0.1f);
    }

    [Theory]
    [InlineData("animals/cat", "cat-adult")]
    [InlineData("birds/penguin baby", "birds/penguin-kid")]
    public void One_that_is_turned_and_looks_on_that_way_keeps_its_far_eye_and_cheek(string skin, string drawing)
    {
        Skeleton body = figure.Skeleton;
        body.Skin = body.Data.FindSkin(skin);
        body.State.Set(0, "idle/bodyRightIdle01", loop: true);
        EyeController eyes = CreatureParts.AddEyes(figure.Owner, figure);
        World.Step(0.1f);
        eyes.LookAt(new Vector3(100, 0, 0));
        Wait(1);
        Matrix3x2.Invert(Place("head"), out Matrix3x2 toHead);
        foreach (string part in (string[])["eye-r", "cheek-r"])
        {
            Matrix3x2 place = Place(part) * toHead;
            Assert.InRange(place.M31 + (place.M11 * Width(part) / 2), 0, Width("head.side") / 2);
        }

        Matrix3x2 Place(string bone) => body.Place(body.Data.FindBone(bone));

        float Width(string part) => Resources.Sprite($"creatures/{drawing}/{part}")!.Size.X * 100;
    }

    [Fact]
    public void It_turns_its_body_towards_a_point_and_begins_anew_when_it_has_ended()
    {
        string[] turns = ["idle/bodyRightIdle01", "idle/bodyLeftIdle01", "idle/bodyLeftIdle02", "idle/bodyRightIdle02"];
        LookController look = figure.Owner.Add(new LookController { bodyTurnRefs = [.. turns.Select(static turn => Play(turn))] });
        look.Init();
        figure.Transform.Position = new Vector3(1, 0, 0);
        look.RotateAt(new Vector3(0, 4, 0));
        Assert.Equal((turns[1], turns[0], 0.5f), (Shown(0), Shown(1), figure.Skeleton.State.Current(1)!.Alpha));
        TrackEntry shown = figure.Skeleton.State.Current(0)!;
        look.RotateAt(new Vector3(0, 8, 0));
        Assert.Same(shown, figure.Skeleton.State.Current(0));
        look.End(instant: true, null);
        look.RotateAt(new Vector3(0, 8, 0));
        Assert.NotSame(shown, figure.Skeleton.State.Current(0));
    }

    [Fact]
    public void It_eats_what_it_holds_for_as_long_as_it_is_told()
    {
        EatingController eating = figure.Owner.Add(new EatingController
        {
            bodyFrontEatStartRefs = [Play("food/bodyFrontEatStart01")],
            bodyFrontEatRefs = [Play("food/bodyFrontEat01")],
            bodyFrontEatEndRefs = [Play("food/bodyFrontEatEnd01")],
        });
        eating.Init();
        AttachmentData apple = new("food", "food", "apple");
        int slot = figure.Skeleton.Data.FindSlot("food");
        eating.ActivateAttachment(figure, apple);
        bool hasEaten = false;
        eating.StartEatFor(5, () => hasEaten = true);
        Wait(4);
        Assert.Equal("food/bodyFrontEat01", Shown(0));
        Assert.Contains(figure.Skeleton.Skin!.Entries, entry => entry.Slot == slot);
        Wait(5);
        Assert.True(hasEaten);
        eating.DeactivateAttachment(figure, apple);
        Assert.DoesNotContain(figure.Skeleton.Skin!.Entries, entry => entry.Slot == slot);
    }

    [Fact]
    public void Two_talk_in_turns_and_only_who_talks_shows_a_bubble()
    {
        SkeletonRenderer second = new SceneObject("second").Add(new SkeletonRenderer("creature", "birds/owl"));
        DialogController[] both = [CreatureParts.AddBubble(figure.Owner, 1), CreatureParts.AddBubble(second.Owner, 1)];
        foreach (DialogController each in both) each.Init();
        DialogItem talk = new("talks", Emotion.Positive, Emoticons.Love, DialogState.Talk);
        DialogItem listen = new("listens", Emotion.Empty, null, DialogState.Listen);
        DialogMaster master = new SceneObject("talk").Add<DialogMaster>();
        Assert.Throws<ArgumentException>(() => master.PlayDialog(new Dialog([new DialogStage(2, [talk])]), both));
        master.PlayDialog(new Dialog([new DialogStage(2, [talk, listen]), new DialogStage(2, [listen, talk])]), both);
        Wait(1);
        Assert.Equal([true, false], both.Select(IsBubbleUp));
        Assert.StartsWith("emotions/facePositiveTalk", Shown(2));
        Wait(2);
        Assert.Equal([false, true], both.Select(IsBubbleUp));
        Wait(2);
        Assert.Equal([false, false], both.Select(IsBubbleUp));
        Assert.DoesNotContain(both, static each => each.IsPlaying);

        static bool IsBubbleUp(DialogController each) => each.GetBubble()!.Transform.LocalScale.X > 0.9f;
    }

    static WeightedAsset Play(string animation) => CreatureParts.Play(animation);

    string Shown(int track) => figure.Skeleton.State.Current(track)?.AnimationName ?? "";
}
