using Mollips;
using Quillotar;

namespace Tests;

/// <summary>What creatures have drawn and grown is there again the next day.</summary>
public sealed class KeptPicturesTests : PlaygroundVisit
{
    const string Drawing = "Whiteboard_Drawing_Data", Doodles = "Whiteboard_Doodle_Data", Plant = "Nursery_Plant_Variants";

    [Theory]
    [InlineData("2;4;1", "", 2)]
    [InlineData("2;4;1;7;x;0;5", "", 3)]
    [InlineData("99;4;0;0;0;0", "", 1)]
    [InlineData("rainbow", "", 1)]
    [InlineData("0;4;0;0;0;0", "", 0)]
    [InlineData("0;4;0;0;0;0", "0;x;-3;99;2", 4)]
    public void An_adult_draws_the_next_part_or_wipes_the_board_whatever_was_saved(string drawing, string doodles, int drawnAfter)
    {
        SavedData.SetString(Drawing, drawing);
        SavedData.SetString(Doodles, doodles);
        Visit("whiteboard");
        string[] after = SavedData.GetString(Drawing, "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(drawnAfter, after.Skip(2).Count(static part => part != "-1"));
        Assert.Equal("", SavedData.GetString(Doodles));
    }

    [Theory]
    [InlineData("", "+;-;-")]
    [InlineData("1;-1;0", "1;+;0")]
    [InlineData("x;99;0", "+;-;0")]
    [InlineData("1;1", "1;1;+")]
    public void Watering_grows_the_first_blossom_that_is_missing(string saved, string expected)
    {
        SavedData.SetString(Plant, saved);
        Visit("nursery-plant");
        string[] after = SavedData.GetString(Plant, "").Split(';');
        Assert.All(expected.Split(';').Zip(after), static pair => Assert.True(pair.First switch
        {
            "+" => pair.Second is "0" or "1",
            "-" => pair.Second == "-1",
            _ => pair.Second == pair.First,
        }));
    }

    void Visit(string piece)
    {
        ItemBase item = (Array.Find(HousePlan.Furniture, known => known.Drawing == piece) with { X = -44, Z = 0 }).Place();
        Wait(0.1f);
        Adult cat = Add<Adult>("cat", -45, -3);
        cat.GetInterrupted(instant: true, null);
        bool isDone = false;
        ObjectOfInterest use = item.Owner.Get<ObjectOfInterest>()!;
        cat.animalAI.currentAction = use;
        use.InvokeAction(cat, success => isDone = success);
        WaitFor(() => isDone, atMost: 20);
        AssertAllLive();
    }
}
