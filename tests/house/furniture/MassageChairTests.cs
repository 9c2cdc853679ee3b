using Mollips;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class MassageChairTests : PlaygroundVisit
{
    readonly MassageChair chair;
    readonly Adult sitter, runner;
    readonly List<(string Who, bool Success)> ends = [];

    public MassageChairTests()
    {
        chair = MassageChairTemplate.Build(-44, -2);
        Wait(0.1f);
        sitter = Add<Adult>("cat", -46, -5);
        runner = Add<Adult>("owl", -42, -5);
        sitter.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        runner.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
    }

    static int Bolts => HouseController.Instance!.collectibleRewards.Count(reward => reward != null && reward.data.key == Currencies.Bolt);

    [Fact]
    public void A_whole_massage_is_thanked_for_once_and_the_next_one_too()
    {
        for (int massages = 1; massages <= 2; massages++)
        {
            Sit();
            Wait(3);
            Run();
            Wait(40);
            Assert.Empty(ends);
            WaitFor(() => ends.Count == 2, atMost: 25);
            Assert.All(ends, static end => Assert.True(end.Success));
            Assert.Equal(1, Bolts);
            Assert.Equal(["00", "00", ":"], chair.display.Owner.GetAllInChildren<TextRenderer>().Select(static part => part.Value));
            ends.Clear();
        }
    }

    [Fact]
    public void Nobody_sits_there_alone_for_long()
    {
        Sit();
        WaitFor(() => ends.Count == 1, atMost: 14);
        Assert.Equal(("sitter", false), ends[0]);
        Assert.Equal(0, Bolts);
    }

    [Fact]
    public void Who_runs_for_nobody_gives_up_after_some_minutes_and_may_try_again()
    {
        Run();
        WaitFor(() => ends.Count == 1, atMost: 180);
        Assert.Equal(("runner", false), ends[0]);
        Run();
        Sit();
        WaitFor(() => ends.Count == 3, atMost: 70);
        Assert.Equal(1, Bolts);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_in_the_wheel_waits_for_somebody_and_gets_out_in_front(bool isDropped)
    {
        if (isDropped) runner.ChangeBodyState(ANIMAL_BODY_STATE.Dragging);
        Run();
        Wait(90);
        Assert.Empty(ends);
        Sit();
        WaitFor(() => ends.Count == 2, atMost: 65);
        Assert.All(ends, static end => Assert.True(end.Success));
        Assert.InRange(runner.Transform.Position.Z, -6, -2);
    }

    [Theory]
    [InlineData(-1.5f, true)]
    [InlineData(2, false)]
    public void Whoever_is_let_go_over_the_seat_or_the_wheel_is_there(float aside, bool sits)
    {
        sitter.Transform.Position = chair.Transform.Position + new Vector3(aside, 0.5f, -1);
        Vector3 finger = FingerOn(sitter);
        sitter.OnDragStart(finger);
        Wait(0.1f);
        sitter.OnDragEnd(finger);
        Wait(1);
        Assert.Equal(sitter, (sits ? chair.chairSlot : chair.machineSlot).activeAnimal);
    }

    [Fact]
    public void Whoever_leaves_ends_it_for_both()
    {
        Run();
        Wait(5);
        Sit();
        Wait(5);
        runner.GetInterrupted(instant: true, null);
        Wait(2);
        Assert.Equal([("runner", false), ("sitter", true)], ends);
        Assert.Equal(0, Bolts);
        Assert.True(chair.CheckAvailability(runner, nameof(MassageChair.ActivateMPM), checkIntent: true));
    }

    void Sit() => chair.ActivateChair(sitter, (_, success) => ends.Add(("sitter", success)));

    void Run() => chair.ActivateMPM(runner, (_, success) => ends.Add(("runner", success)));
}
