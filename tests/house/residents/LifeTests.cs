using Mollips;
using Mollips.Showroom;

namespace Tests;

public sealed class LifeTests : PlaygroundVisit
{
    public LifeTests() => Playground.AddPantry();

    protected override bool MindsErrors => true;

    [Fact]
    public void A_cat_alone_never_stands_frozen()
    {
        Add<Adult>("cat", -47, -3);
        Wait(3600);
        AssertAllLive();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Twelve_creatures_live_side_by_side(int seed)
    {
        Chance.Seed(seed);
        for (int i = 0; i < 12; i++) Watch.Add(Playground.AddToCrowd(i));
        Wait(900);
        AssertAllLive();
    }
}
