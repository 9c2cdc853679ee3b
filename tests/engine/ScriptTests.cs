namespace Tests;

public sealed class ScriptTests
{
    static readonly ScriptWords words = new("""
        throw         Throwing  who thing Object, - place Target, high number Height, in number Time
        new           Making    who result Made, - prop Object, at place Position
        camera shake  Shaking   - number Amplitude
        sound         Sounding  - sound Sound
        hide          Showing   who thing Object, =no yes Active
        """);

    [Fact]
    public void A_script_reads_as_it_is_told()
    {
        Script script = new("""
            story  1 Ball
            cast   A cat adult

            dark
              ball  new ball at -4 2
            3.5   It flies.
              ball  throw A + 0 1 0 high 2 in 1.5 when 0.5 sound pling then hide
              +0.5  camera shake 2
            """, words);
        Assert.Equal(["story", "cast"], script.Head.Select(static heading => heading.Word));
        Assert.Equal([0, 3.5f, 4], script.Moments.Select(static moment => moment.Time));
        ScriptAction flight = script.Moments[1].Actions.Single();
        Assert.Equal(new ScriptPlace("A", Vector3.UnitY, IsOnFloor: false), flight.Values[flight.Word!.FirstDetail!]);
        Assert.Equal((0.5f, "Sounding"), (flight.When!.Value.Share, flight.When.Value.Action.Word!.Node));
        Assert.Equal(("Showing", "ball"), (flight.Then!.Word!.Node, flight.Then.Who));
        Assert.False((bool)flight.Then.Values.Values.Single());
    }

    [Theory]
    [InlineData("ball throw 1 2", "there is no \"ball\" in the play yet")]
    [InlineData("A fly 1 2", "nobody knows how to \"fly\"")]
    [InlineData("A throw 1 2 far 3", "\"1 2 far 3\" should be two or three numbers")]
    [InlineData("A throw 1 2 high", "nothing follows \"high\"")]
    [InlineData("A throw B + 0 1 0", "there is no \"B\" in the play yet")]
    [InlineData("A hide now", "\"hide\" knows no \"now\"")]
    [InlineData("camera new ball", "nobody knows \"camera new\"")]
    [InlineData("stop snore", "there is no \"snore\" that could stop")]
    public void What_nobody_can_do_is_named_with_its_line(string line, string fault)
    {
        ScriptError error = Assert.Throws<ScriptError>(() => new Script($"cast A cat adult\n0 \n  {line}", words));
        Assert.Equal((3, fault), (error.Line, error.Message));
    }
}
