using Desktop;

namespace Tests;

public sealed class PaceTests
{
    [Fact]
    public void On_a_busy_machine_time_neither_runs_backwards_nor_gets_lost()
    {
        const double Period = 1 / 60.0;
        Random random = new(1);
        Pace pace = new();
        double passed = 0, told = 0;
        for (int frame = 0; frame < 10000; frame++)
        {
            double seconds = random.NextDouble() * 2 * Period;
            float step = pace.Steady(seconds, Period);
            Assert.InRange(step, 0, 3 * Period);
            (passed, told) = (passed + seconds, told + step);
            Assert.InRange(told - passed, -Period, Period);
        }
    }
}
