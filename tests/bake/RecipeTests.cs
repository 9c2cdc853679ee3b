using Bake;
using Bake.Sound;

namespace Tests;

public class RecipeTests
{
    static readonly string recipes = Path.Combine(Baker.FindRoot(), "assets", "sounds");
    static readonly Synth synth = new(File.ReadAllText(Path.Combine(recipes, "instruments.txt")));

    [Theory]
    [InlineData("", 1, "there are no lines")]
    [InlineData("sound noise\nglass C5", 1, "a recipe is 'sound', one of")]
    [InlineData("# a coin\nsound reward\ntrumpet C5", 3, "no instrument has this name")]
    [InlineData("sound reward\nglass H5", 2, "'H5' is not a number")]
    [InlineData("sound reward\nglass C5\nglass C5 gian=3", 3, "'gian' is unknown")]
    [InlineData("sound reward\nbreeze 400", 2, "neither length, decay nor step")]
    [InlineData("sound reward\nglass C5 gain=-400", 1, "nothing can be heard")]
    [InlineData("sound reward\nglass C5 at=4000", 1, "at most 300 s")]
    public void A_wrong_recipe_is_refused_with_its_line_and_reason(string recipe, int line, string reason)
    {
        RecipeError error = Assert.Throws<RecipeError>(() => synth.Render(recipe));
        Assert.Equal(line, error.Line);
        Assert.Contains(reason, error.Message);
    }

    [Fact]
    public void A_long_piece_may_be_written_in_rows_and_parts()
    {
        const string Sound = "sound music loop=2/1 step=1/4\n";
        Assert.Equal(
            synth.Render(Sound + "harp C5 D5 F#5 - | Bb4 - C5 -"),
            synth.Render(Sound + "harp C5 D5\n | F#5 -\npart at=3/4\nharp Bb4 - | C5 - at=1/4"));
    }

    [Fact]
    public void No_sound_is_too_loud_or_clicks_at_its_ends()
    {
        Assert.All(Resources.Clips.Values.Where(clip => clip.Takes.Count == 0), clip =>
        {
            ReadOnlySpan<short> samples = clip.Samples;
            int peak = 0, steepest = 0, ends = Math.Max(Math.Abs(samples[0]), Math.Abs(samples[^1]));
            for (int i = clip.Channels; i < samples.Length; i++)
            {
                peak = Math.Max(peak, Math.Abs(samples[i]));
                steepest = Math.Max(steepest, Math.Abs(samples[i] - samples[i - clip.Channels]));
            }

            Assert.InRange(peak, 300, short.MaxValue / 2);
            if (clip.IsLoop) Assert.InRange(Math.Abs(samples[0] - samples[^clip.Channels]), 0, steepest);
            else Assert.InRange(ends, 0, peak / 100);
        });
    }
}
