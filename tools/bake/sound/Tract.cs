namespace Bake.Sound;

/// <summary>What a note sounds through: a throat that speaks vowels, then a low and a band filter, each only if asked for.</summary>
sealed class Tract(RecipeLine line, int rate)
{
    /// <summary>The two lower resonances of a throat, in Hz, by vowel.</summary>
    static readonly Dictionary<char, string[]> vowels = new()
    {
        ['a'] = ["850", "1300"],
        ['e'] = ["550", "1900"],
        ['i'] = ["350", "2300"],
        ['o'] = ["500", "950"],
        ['u'] = ["350", "750"],
    };

    readonly Glide? throat = ReadVowels(line, 0), mouth = ReadVowels(line, 1);
    readonly Glide? low = line.Glide(line.Text("low")), band = line.Glide(line.Text("band"));
    readonly Filter throatFilter = new(1000, 5, rate), mouthFilter = new(1000, 7, rate);
    readonly Filter lowFilter = new(1000, line.Number("q", 0.7), rate), bandFilter = new(1000, line.Number("q", 0.7), rate);
    readonly double size = line.Number("size", 1);

    /// <param name="position">How much of the note is over, from 0 to 1.</param>
    /// <param name="pitch">What the note has just now, in Hz.</param>
    public void MoveTo(double position, double pitch)
    {
        Follow(throatFilter, throat, position, pitch, size);
        Follow(mouthFilter, mouth, position, pitch, size);
        Follow(lowFilter, low, position, pitch, 1);
        Follow(bandFilter, band, position, pitch, 1);
    }

    public double Feed(double value)
    {
        if (throat is not null)
        {
            throatFilter.Feed(value);
            mouthFilter.Feed(value);
            value = (0.3 * value) + throatFilter.Band + (0.5 * mouthFilter.Band);
        }

        if (low is not null)
        {
            lowFilter.Feed(value);
            value = lowFilter.Low;
        }

        if (band is not null)
        {
            bandFilter.Feed(value);
            value = bandFilter.Band;
        }

        return value;
    }

    static void Follow(Filter filter, Glide? glide, double position, double pitch, double scale)
    {
        if (glide is not null) filter.MoveTo(glide.At(position) * (glide.FollowsPitch ? pitch : scale));
    }

    static Glide? ReadVowels(RecipeLine line, int resonance) => line.Glide(line.Text("vowel") is not string text ? null
        : string.Concat(text.Select(letter => vowels.GetValueOrDefault(letter)?[resonance] ?? letter.ToString())));
}
