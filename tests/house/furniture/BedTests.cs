using Mollips;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class BedTests : PlaygroundVisit
{
    const string Sleep = nameof(Mollips.Bed.ActivateSleep), Jump = nameof(Mollips.Bed.ActivateJump);

    static Bed Bed => SceneObject.Find("bed")!.Get<Bed>()!;

    [Fact]
    public void A_place_serves_one_creature_whatever_it_does_there()
    {
        Adult cat = Add<Adult>("cat", -47, -3), owl = Add<Adult>("owl", -44, -3), bunny = Add<Adult>("bunny", -42, -3);
        Kid kid = Add<Kid>("kid", -43, -5);
        Assert.False(Bed.CheckAvailability(kid, Jump, checkIntent: false));
        Bed.DeclareIntent(cat, Sleep);
        Bed.DeclareIntent(owl, Jump);
        Assert.Equal((true, false, true), (Available(cat), Available(bunny), Bed.CheckAvailability(bunny, Sleep, checkIntent: false)));
        Bed.RemoveIntent(owl);
        Assert.True(Available(bunny));

        bool Available(GrownAnimal animal) => Bed.CheckAvailability(animal, Sleep, checkIntent: true);
    }

    [Fact]
    public void Who_sleeps_gets_up_rested_where_it_came_from()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Sleeping);
        Assert.Equal(0, Bed.GetSlotIDByAnimal(cat) & ~1);
        Wait(1);
        Assert.Equal(0, cat.GetNeedValue(ANIMAL_NEEDS.ENERGY));
        WaitFor(() => cat.bodyState != ANIMAL_BODY_STATE.Sleeping, atMost: 40);
        WaitFor(() => cat.interactingItem is null);
        Assert.InRange(cat.GetNeedValue(ANIMAL_NEEDS.ENERGY), 95, 100);
        Assert.InRange(cat.Transform.Position.Z, -2, 0);
        Assert.Null(Bed.sleepSlots.Find(slot => slot.activeAnimal is not null));
    }

    [Fact]
    public void Who_arrives_at_a_full_bed_looks_for_something_else()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        foreach (SleepSlot slot in Bed.sleepSlots) slot.activeAnimal = Add<Adult>("sleeper " + slot.ID, -44 + slot.ID, -5);
        cat.animalAI.currentAction = Bed.Get<ObjectOfInterest>();
        Bed.ActivateSleep(cat, null);
        Assert.Null(cat.animalAI.currentAction);
        AssertLives(cat);
    }

    [Fact]
    public void A_story_that_locks_the_bed_lets_everybody_get_up()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Sleeping);
        Wait(2);
        bool isLocked = false;
        Bed.Get<ObjectOfInterest>()!.LockAction(() => isLocked = true);
        Assert.True(isLocked);
        Wait(5);
        Assert.Null(cat.interactingItem);
        Assert.False(Bed.Get<ObjectOfInterest>()!.CheckAvailability(cat, checkIntent: true));
        AssertLives(cat);
    }

    [Fact]
    public void Adults_bounce_and_come_down_again()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        int bounces = 0;
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        bool? success = null;
        Bed.ActivateJump(cat, (_, done) => success = done);
        while (success is null)
        {
            float before = cat.Transform.Position.Y;
            World.Step(1f / 30);
            if (before < 2.8f && cat.Transform.Position.Y >= 2.8f) bounces++;
        }

        Assert.True(success);
        Assert.InRange(bounces, 3, 6);
        Assert.Equal(Floor.HeightAt(cat.Transform.Position.Z), cat.Transform.Position.Y, 0.01f);
        Assert.Equal(ANIMAL_BODY_STATE.None, cat.bodyState);
    }
}
