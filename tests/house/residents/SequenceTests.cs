using Mollips;
using Mollips.AnimationSequencing;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class SequenceTests : PlaygroundVisit
{
    [Fact]
    public void Steps_follow_each_other_and_attach_things_at_their_moment()
    {
        Adult cat = Hold(Add<Adult>("cat", -47, -3)), owl = Hold(Add<Adult>("owl", -44, -3));
        AnimationSequenceAsset story = new()
        {
            sequence =
            [
                new()
                {
                    bodyAnimation = Move("idle/bodyFrontIdle02"),
                    eventProgress = 0.5f,
                    eventString = "Attach|object|storytime objects|marker",
                },
                new()
                {
                    bodyAnimation = Move("idle/bodyFrontIdle03"),
                    eventProgress = 0.9f,
                    eventString = "!Attach|object|storytime objects|marker",
                },
            ],
        };
        List<int> steps = [];
        bool isDone = false;
        AnimationSequencer.PlaySequence(cat, story, () => isDone = true, (step, _) => steps.Add(step));
        AnimationSequencer.PlaySequence(owl, story);
        float half = story.sequence[0].bodyAnimation!.Animation.Duration / 2;
        Wait(half - 0.2f);
        Assert.False(HoldsMarker(cat));
        Wait(0.4f);
        Assert.True(HoldsMarker(cat));

        // Whoever is stopped puts the thing away; the other one plays on.
        AnimationSequencer.Stop(owl);
        Assert.Equal((true, false), (HoldsMarker(cat), HoldsMarker(owl)));
        Wait(story.GetSequenceDuration());
        Assert.True(isDone);
        Assert.Equal([0, 1], steps.Distinct());
        Assert.False(HoldsMarker(cat));
    }

    [Fact]
    public void Whoever_is_stopped_falls_silent_and_the_other_one_is_heard_on()
    {
        Adult cat = Hold(Add<Adult>("cat", -47, -3)), owl = Hold(Add<Adult>("owl", -44, -3));
        AnimationSequenceAsset song = new()
        {
            sequence =
            [
                new() { bodyAnimation = Move("idle/bodyFrontIdle02"), SFX = Sounds.Effect("pet_snore"), eventString = "LoopSound" },
            ],
        };
        AnimationSequencer.PlaySequence(cat, song);
        AnimationSequencer.PlaySequence(owl, song);
        AnimationSequencer.Stop(cat);
        World.Step(1f / 30);
        Assert.Equal((false, true), (IsHeard(cat), IsHeard(owl)));

        static bool IsHeard(Adult animal) => animal.Owner.GetInChildren<SoundObject>() is not null;
    }

    static AnimationReference Move(string name) => new("creature", name);

    static Adult Hold(Adult animal)
    {
        animal.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        return animal;
    }

    static bool HoldsMarker(Adult animal)
    {
        SkeletonData data = animal.skeletonAnimation.Skeleton.Data;
        Skin worn = animal.skeletonAnimation.Skeleton.Skin!;
        return worn.Entries.Any(entry => entry.Slot == data.FindSlot("storytime objects"));
    }
}
