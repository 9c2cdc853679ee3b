using Mollips;

namespace Tests;

public sealed class BubbleMachineTests : PlaygroundVisit
{
    [Fact]
    public void Whoever_taps_it_without_a_pause_gets_bubbles_too()
    {
        BubbleMachine machine = BubbleMachineTemplate.Build(-44, -2);
        for (int i = 0; i < 15; i++)
        {
            Wait(0.2f);
            machine.OnClickStart(Vector3.Zero);
            machine.OnClickEnd(Vector3.Zero);
        }

        Assert.InRange(machine.bubblePoolTransform.ChildCount, 5, 20);
    }
}
