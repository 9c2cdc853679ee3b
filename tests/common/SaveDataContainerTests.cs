using System.Diagnostics.CodeAnalysis;
using Mollips;
using Quillotar;

namespace Tests;

public sealed class SaveDataContainerTests : FreshKit
{
    public SaveDataContainerTests() => StartStore();

    [Theory]
    [InlineData("", "7")]
    [InlineData("1|0|1", "1|0|1")]
    [InlineData("3||5", "3|7|5")]
    [InlineData("3|x|-5", "3|7|-5")]
    [InlineData(" 7 |2", "7|2")]
    public void Numbers_are_read_and_what_is_no_number_takes_the_default(string saved, string read)
    {
        SavedData.SetString("list", saved);
        Assert.Equal(read, new SaveDataContainer<int>("list", 7).ToString());
    }

    [Fact]
    public void A_list_grows_where_it_is_used_and_saves_when_it_is_changed()
    {
        SaveDataContainer<int> list = new("list", 0);
        Assert.Equal(0, list.GetValue(2));
        Assert.Equal(3, list.Length);
        Assert.False(SavedData.HasKey("list"));
        list.SetValue(4, 9);
        Assert.Equal("0|0|0|0|9", SavedData.GetString("list"));
        list.ReplaceAllData([1, 2]);
        Assert.Equal("1|2|0|0|9", SavedData.GetString("list"));

        SaveDataContainer<string> fresh = new("minigames", "0;0");
        Assert.Equal("", fresh[0]);
        Assert.Equal("0;0", fresh.GetValue(1));
        Assert.Equal("", new SaveDataContainer<int>("list", 0, loadInstant: false).ToString());
        SavedData.SetString("signs", "12x");
        Assert.Equal("120", new SaveDataContainer<int>("signs", 0, '\0').ToString());
    }

    [Fact]
    public void Records_that_come_with_growth_are_their_own()
    {
        SavedData.SetString("slots", "red|?");
        SaveDataObjectContainer<Slot> slots = new("slots", new Slot { Colour = "none" });
        slots.GetValue(2).Colour = "blue";
        slots.SetValue(4, new Slot { Colour = "green" });
        Assert.Equal("red|none|blue|none|green", SavedData.GetString("slots"));
    }

    [Fact]
    public void Dates_and_records_are_kept_whole()
    {
        DateTime date = new(2026, 12, 22, 18, 30, 15, 123, DateTimeKind.Local);
        SavedDataHelper.SetDateTime("date", date);
        Assert.True(SavedDataHelper.TryGetUnfixedDateTimeByKey("date", out DateTime read));
        Assert.Equal(date, read);
        Assert.True(SavedDataHelper.TryGetUnfixedDateTime("", out read));
        Assert.Equal(DateTime.MinValue, read);
        Assert.False(SavedDataHelper.TryGetUnfixedDateTime("2020-05-17", out read));
        Assert.Equal(new DateTime(2020, 5, 17), read);

        SavedDataHelper.SetAsJson("slot", new Slot { Colour = "a \"deep\" red" });
        Assert.Equal("a \"deep\" red", SavedDataHelper.GetFromJson<Slot>("slot").Colour);
        SavedData.SetJSON("slot", "{\"Colour\":");
        Assert.Equal("", SavedDataHelper.GetFromJson<Slot>("slot").Colour);
        SavedData.SetInt("flag", -1);
        Assert.False(SavedDataHelper.GetBool("flag", true));
    }

    sealed class Slot : IParsable<Slot>, ICloneable
    {
        public string Colour = "";

        public static Slot Parse(string s, IFormatProvider? provider) =>
            s == "?" ? throw new FormatException("on purpose") : new Slot { Colour = s };

        public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Slot result)
        {
            result = Parse(s!, provider);
            return true;
        }

        public object Clone() => new Slot { Colour = Colour };

        public override string ToString() => Colour;
    }
}
