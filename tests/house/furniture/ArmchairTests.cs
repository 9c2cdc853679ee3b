using Mollips;

namespace Tests;

public sealed class ArmchairTests : PlaygroundVisit
{
    [Fact]
    public void A_sleeping_kid_is_rocked_until_it_wakes()
    {
        SceneObject thing = new("armchair") { Layer = GameLayers.ObjectOfInterest };
        thing.Transform.Position = new Vector3(-47, 0, -3);
        thing.Add(new BoxCollider2D());
        StateMachine rocks = new StateMachine().State("rest").To("rocks").If("Swinging").State("rocks").To("rest").IfNot("Swinging");
        Armchair chair = thing.Add(new Armchair
        {
            animator = thing.Add(new Animator(rocks)),
            armchairBodyTransform = new SceneObject("body", thing).Transform,
            sleepSlots = [new SleepSlot { jumpIn = true, dropIn = true, canSleepKid = true, canSleepAdult = true }],
            swingSlots = [new Slot()],
        });
        Kid kid = Add<Kid>("cat", -47, -3);
        Adult owl = Add<Adult>("owl", -45, -3);
        List<(string, bool)> ends = [];
        Assert.False(chair.CheckAvailability(owl, nameof(Armchair.ActivateSwing), checkIntent: true));
        kid.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        owl.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        chair.ActivateSleep(kid, (_, success) => ends.Add(("kid", success)));
        WaitFor(() => kid.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping);
        Assert.True(chair.CheckAvailability(owl, nameof(Armchair.ActivateSwing), checkIntent: true));
        chair.ActivateSwing(owl, (_, success) => ends.Add(("owl", success)));
        Wait(2);
        Assert.Empty(ends);
        WaitFor(() => ends.Count == 2, atMost: 400);
        Assert.Equal([("owl", true), ("kid", true)], ends.Order().Reverse());
    }
}
