using System.Globalization;

namespace Bake.Sound;

/// <summary>A line of a recipe or of the instrument list: its first word, the notes after it and its key=value fields.</summary>
sealed class RecipeLine
{
    static readonly HashSet<string> knownFields =
    [
        "takes", "level", "loop", "parts", "tempo", "room", "tone", "partials", "detune", "noise", "vibrato", "low", "band", "q",
        "vowel", "size", "trim", "gain", "pan", "attack", "decay", "length", "release", "shape", "tremolo", "at", "step",
        "times", "scatter", "vary",
    ];

    readonly int number;
    readonly Dictionary<string, string> fields = [];

    RecipeLine(int number, string word) => (this.number, Word) = (number, word);

    public string Word { get; }

    public List<string> Notes { get; private init; } = [];

    public static List<RecipeLine> ParseAll(string text)
    {
        List<RecipeLine> lines = [];
        foreach ((int index, string row) in text.Split('\n').Index())
        {
            string[] tokens = row.Split((char[])[' ', '\t', '\r', '|'], StringSplitOptions.RemoveEmptyEntries);
            if (tokens.Length == 0 || tokens[0][0] == '#') continue;

            // A row that begins with a bar line goes on with the layer above.
            bool goesOn = row.TrimStart()[0] == '|' && lines.Count > 0;
            if (!goesOn) lines.Add(new RecipeLine(index + 1, tokens[0]));
            Array.ForEach(tokens[(goesOn ? 0 : 1)..], lines[^1].Add);
        }

        return lines.Count > 0 ? lines : throw new RecipeError(1, "there are no lines");
    }

    /// <summary>This line, with the fields that it leaves out taken from its instrument and from the sound.</summary>
    public RecipeLine Over(RecipeLine instrument, RecipeLine sound)
    {
        RecipeLine merged = new(number, Word) { Notes = Notes };
        foreach ((string key, string value) in sound.fields.Concat(instrument.fields).Concat(fields))
        {
            merged.fields[key] = value;
        }

        return merged;
    }

    public RecipeError Error(string message) => new(number, $"{Word}: {message}");

    public double Number(string key, double fallback) => fields.TryGetValue(key, out string? text) ? Read(text) : fallback;

    /// <summary>Numbers parted by colons; those left out keep their fallback.</summary>
    public double[] Numbers(string key, params double[] fallback)
    {
        string[] texts = fields.GetValueOrDefault(key)?.Split(':') ?? [];
        return [.. fallback.Select((value, i) => i < texts.Length ? Read(texts[i]) : value)];
    }

    /// <summary>The partials of the tone, each with its ratio to the pitch, its gain and its share of the decay.</summary>
    public double[][] Partials() => [.. fields.GetValueOrDefault("partials", "1:1:1").Split(',').Select(text =>
        text.Split(':').Select(Read).ToArray() is [_, _, _] partial ? partial
            : throw Error($"'{text}' is not ratio:gain:ring"))];

    /// <summary>Seconds, or a note value such as 1/8 at the tempo of the sound.</summary>
    public double Time(string key, double fallback)
    {
        double[] parts = [.. fields.GetValueOrDefault(key)?.Split('/').Select(Read) ?? []];
        return parts.Length == 0 ? fallback : parts.Length == 1 ? parts[0] : parts[0] / parts[1] * 240 / Number("tempo", 96);
    }

    public string? Text(string key) => fields.GetValueOrDefault(key);

    public Glide? Glide(string? text, bool isLinear = false) =>
        text is null ? null : new Glide(text, isLinear ? Read : ReadPitch, Read, isLinear);

    /// <summary>A pitch in Hz: a key such as C5, F#4 or Bb3, or the number itself.</summary>
    double ReadPitch(string text)
    {
        int semitone = "C D EF G A B".IndexOf(text.FirstOrDefault());
        int shift = text.ElementAtOrDefault(1) switch { '#' => 1, 'b' => -1, _ => 0 };
        string octave = text[Math.Min(text.Length, 1 + Math.Abs(shift))..];
        double hertz = semitone < 0 ? Read(text) : 440 * Math.Pow(2, Read(octave) - 4 + ((semitone + shift - 9) / 12.0));
        return hertz > 0 ? hertz : throw Error($"'{text}' is not above 0");
    }

    void Add(string token)
    {
        string[] pair = token.Split('=');
        if (pair.Length == 1) Notes.Add(token);
        else if (!knownFields.Contains(pair[0])) throw Error($"the field '{pair[0]}' is unknown");
        else if (!fields.TryAdd(pair[0], pair[1])) throw Error($"the field '{pair[0]}' stands there twice");
    }

    double Read(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) && double.IsFinite(value)
            ? value : throw Error($"'{text}' is not a number");
}
