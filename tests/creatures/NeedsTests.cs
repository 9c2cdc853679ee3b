using Mollips;

namespace Tests;

public sealed class NeedsTests
{
    [Fact]
    public void Needs_stay_between_0_and_100()
    {
        AnimalParams cat = new();
        cat.Init();
        Assert.Equal(50, cat.GetNeedValue(ANIMAL_NEEDS.FUN));
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, -5);
        cat.ChangeNeedValue(ANIMAL_NEEDS.FUN, 80);
        Assert.Equal((0, 100), (cat.GetNeedValue(ANIMAL_NEEDS.HUNGER), cat.GetNeedValue(ANIMAL_NEEDS.FUN)));
        Assert.Equal(3, cat.GetParamValue(ANIMAL_PARAMS.SLOW_FAST));
        cat.SubtractNeedAmount(30);
        Assert.Equal((20, 70), (cat.GetNeedValue(ANIMAL_NEEDS.ENERGY), cat.GetNeedValue(ANIMAL_NEEDS.FUN)));
    }

    [Fact]
    public void A_house_record_is_written_and_read_as_stored_files_have_it()
    {
        AnimalHouseData data = new() { position = new Vector2(1.5f, -2.25f) };
        data.InitNeeds();
        data.savedNeeds[0].value = 80;
        string text = data.Write("cat");
        Assert.Equal("cat;(1.500, -2.250);80;50;50;50", text);
        Assert.True(AnimalHouseData.TryRead(text, out string key, out AnimalHouseData read));
        Assert.Equal(("cat", data.position, 80), (key, read.position, read.savedNeeds[0].value));
    }

    [Theory]
    [InlineData("", false, 50)]
    [InlineData("cat", true, 50)]
    [InlineData("cat;(1.5;70", true, 70)]
    [InlineData("cat;nowhere;many;1;2;3;4", true, 0)]
    public void A_damaged_house_record_keeps_what_can_be_read(string text, bool isSomebody, int energy)
    {
        Assert.Equal(isSomebody, AnimalHouseData.TryRead(text, out _, out AnimalHouseData data));
        Assert.Equal((energy, Floor.FreeSpot), (data.savedNeeds[0].value, data.position));
    }
}
