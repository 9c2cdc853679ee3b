using Mollips;
using Quillotar;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class LampTests : PlaygroundVisit
{
    const string Flip = nameof(Lamp.FlipLampSwitch), Saved = "Item_Turned_On_Playground";

    static Lamp Lamp => SceneObject.Find("lamp-nursery")!.Get<Lamp>()!;

    [Fact]
    public void A_tap_switches_it_for_good_and_keeps_creatures_away_for_a_while()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        Assert.True(Lamp.turnedOn);
        Wait(0.1f);
        Assert.True(Lamp.CheckAvailability(cat, Flip, checkIntent: true));
        Lamp.OnClickStart(Vector3.Zero);
        Lamp.OnClickEnd(Vector3.Zero);
        Assert.Equal((false, 0), (Lamp.turnedOn, SavedData.GetInt(Saved, 1)));
        Wait(4.9f);
        Assert.False(Lamp.CheckAvailability(cat, Flip, checkIntent: true));
        Wait(0.2f);
        Assert.True(Lamp.CheckAvailability(cat, Flip, checkIntent: true));
    }

    [Fact]
    public void It_keeps_up_with_the_fastest_finger()
    {
        for (int i = 0; i < 12; i++)
        {
            Lamp.OnClickStart(Vector3.Zero);
            Lamp.OnClickEnd(Vector3.Zero);
            Wait(0.15f);
        }

        Wait(0.7f);
        TrackEntry shown = Lamp.skeletonAnimation!.Skeleton.State.Current(0)!;
        Assert.Equal((Lamp.turnedOn ? "open" : "close", true), (shown.AnimationName, shown.IsComplete));
    }

    [Fact]
    public void A_creature_pokes_it_and_is_left_alone_until_it_is_done()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        WaitFor(() => cat.interactingItem is Lamp, atMost: 600);
        bool before = Lamp.turnedOn;
        Assert.False(cat.IsInterruptible(isDrag: true));
        WaitFor(() => Lamp.turnedOn != before, atMost: 2);
        WaitFor(() => cat.interactingItem is null, atMost: 2);
        AssertLives(cat);
    }

    [Fact]
    public void A_story_that_takes_the_creature_away_ends_its_use_once()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        List<bool> heard = [];
        Lamp.FlipLampSwitch(cat, (_, success) => heard.Add(success));
        Wait(0.1f);
        Lamp.Interrupt(cat, instant: false, null);
        Wait(3);
        Assert.Equal([false], heard);
        Assert.True(Lamp.turnedOn);
    }
}
