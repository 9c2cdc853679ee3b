using Mollips;

namespace Tests;

public sealed class RewardWheelTests : FreshWorld
{
    [Theory]
    [InlineData(0, 0, 0.05f)]
    [InlineData(0.49f, 0, 0.45f)]
    [InlineData(0.81f, 2, 0.83f)]
    [InlineData(0.95f, 2, 0.95f)]
    [InlineData(1, 2, 0.97f)]
    public void The_arrow_stops_well_within_the_sector_that_was_drawn(float draw, int sector, float stop)
    {
        SpinningWheel wheel = Build(0.5f, 0.3f, 0.2f);
        (SpinningWheelPart part, float place) = wheel.Choose(draw);
        Assert.Equal(sector, wheel.wheelParts!.IndexOf(part));
        Assert.Equal(stop, place, 0.0001f);
    }

    [Fact]
    public void A_draw_beyond_all_sectors_belongs_to_the_last_one()
    {
        SpinningWheel wheel = Build(0.3f, 0.3f);
        Assert.Equal(1, wheel.wheelParts!.IndexOf(wheel.Choose(0.9f).Part));
    }

    [Fact]
    public void It_is_laid_out_once_and_spins_eight_rounds_to_where_it_stops()
    {
        SpinningWheel wheel = Build(0.5f, 0.3f, 0.2f);
        wheel.SetupWheelParts([]);
        Assert.Equal(3, wheel.wheelParts!.Count);
        Assert.Equal(90, wheel.wheelParts[0].Transform.LocalAngle, 0.01f);
        Assert.Equal(180 + 90, wheel.wheelParts[1].Transform.LocalAngle, 0.01f);

        float turned = 0, before = 0;
        SpinningWheelPart? chosen = null;
        wheel.StartSpin(part => chosen = part);
        for (int i = 0; chosen is null; i++)
        {
            World.Step(0.005f);
            turned += (before - wheel.arrow.LocalAngle + 360) % 360;
            before = wheel.arrow.LocalAngle;
            Assert.True(i < 700);
        }

        float within = (turned - (8 * 360) + 90) / 360 % 1;
        int sector = wheel.wheelParts.IndexOf(chosen);
        Assert.InRange(within, new[] { 0, 0.5f, 0.8f }[sector], new[] { 0.5f, 0.8f, 1 }[sector]);
    }

    static SpinningWheel Build(params float[] shares)
    {
        SceneObject screen = Controls.Canvas();
        SpinningWheel wheel = RewardWheelTemplate.Build(screen, static wheel => new Window { Wheel = wheel }).Wheel;
        wheel.SetupWheelParts([.. shares.Select(static share => new WheelPartData { booster = DayOfWeek.Monday, amount = share })]);
        return wheel;
    }

    sealed class Window : UserInterfaceBase
    {
        public required SpinningWheel Wheel { get; init; }
    }
}
