using Mollips;

namespace Tests;

public sealed class LookTests
{
    [Theory]
    [InlineData(45, 0, 3, 0)]
    [InlineData(90, 1, 0, 1)]
    [InlineData(135, 1, 2, 0)]
    [InlineData(180, 2, 1, 1)]
    [InlineData(-135, 2, 1, 0)]
    [InlineData(-90, 3, 2, 1)]
    [InlineData(-45, 3, 0, 0)]
    [InlineData(0, 0, 3, 1)]
    public void A_body_turns_by_mixing_its_two_nearest_views(float angle, int first, int second, float mix)
    {
        LookController.GenerateIndexesAndMixAmount(angle, out float mixAmount, out int one, out int other);
        Assert.Equal((first, second, mix), (one, other, mixAmount));
    }
}
