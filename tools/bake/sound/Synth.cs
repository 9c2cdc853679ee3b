namespace Bake.Sound;

/// <summary>
/// Renders text recipes to sounds. A recipe is a "sound" line and, for each layer, a line with an instrument, its notes
/// and its fields. The same recipe and take always give the same samples.
/// </summary>
public sealed class Synth
{
    public const int SampleRate = Engine.Mixer.SampleRate;

    /// <summary>Music has next to nothing above 10 kHz, and it is by far the most: half of the samples must do.</summary>
    public const int MusicRate = SampleRate / 2;

    /// <summary>Loudness of each kind in LUFS: the mean of a music loop, the loudest 0.4 s of everything else.</summary>
    static readonly Dictionary<string, double> loudnessOf = new()
    {
        ["interface"] = -26,
        ["step"] = -34,
        ["creature"] = -23,
        ["world"] = -26,
        ["bed"] = -34,
        ["reward"] = -21,
        ["music"] = -28,
    };

    readonly Dictionary<string, RecipeLine> instruments = [];

    /// <param name="instruments">The text of the instrument list: one instrument a line, with its fields.</param>
    public Synth(string instruments)
    {
        foreach (RecipeLine line in RecipeLine.ParseAll(instruments))
        {
            if (!this.instruments.TryAdd(line.Word, line)) throw line.Error("there is an instrument of this name already");
        }
    }

    /// <summary>How many takes a recipe asks for; the game plays one of them at random.</summary>
    public static int CountTakes(string recipe)
    {
        RecipeLine sound = RecipeLine.ParseAll(recipe)[0];
        double takes = sound.Number("takes", 1);
        return takes is >= 1 and <= 20 ? (int)takes : throw sound.Error("a sound has 1 to 20 takes");
    }

    public static bool IsLoop(string recipe) => RecipeLine.ParseAll(recipe)[0].Time("loop", 0) > 0;

    /// <summary>How many seconds later a long piece begins each time; 0 = always at its beginning.</summary>
    public static double PartLength(string recipe) => RecipeLine.ParseAll(recipe)[0].Time("parts", 0);

    /// <summary>Finished samples between -1 and 1, one array a channel; of music <see cref="MusicRate"/> a second.</summary>
    /// <exception cref="RecipeError">The recipe has a word, note or field that is not known.</exception>
    public float[][] Render(string recipe, int take = 0)
    {
        const double Longest = 300;
        List<RecipeLine> lines = RecipeLine.ParseAll(recipe);
        RecipeLine sound = lines[0];
        string kind = sound.Notes.FirstOrDefault("");
        if (lines.Count < 2 || sound.Word != "sound" || !loudnessOf.TryGetValue(kind, out double loudness))
        {
            throw sound.Error($"a recipe is 'sound', one of {string.Join(", ", loudnessOf.Keys)}, and a line for each layer");
        }

        bool isMusic = kind == "music";
        int rate = isMusic ? MusicRate : SampleRate;
        Dice dice = new(take + 1);
        List<(Layer Layer, Note Note)> notes = [];
        double part = 0;
        foreach (RecipeLine line in lines.Skip(1))
        {
            if (line.Word == "part")
            {
                part = line.Over(line, sound).Time("at", 0);
                continue;
            }

            RecipeLine instrument = instruments.GetValueOrDefault(line.Word) ?? throw line.Error("no instrument has this name");
            Layer layer = new(line.Over(instrument, sound), rate);
            notes.AddRange(layer.ReadNotes(part, take, isMusic ? [4, 1, 4] : [0, 0, 0], dice).Select(note => (layer, note)));
        }

        double loop = sound.Time("loop", 0);
        double[] room = sound.Numbers("room", 0, 0.8);
        double seconds = loop > 0 ? loop : room[1] + notes.Max(item => item.Layer.EndOf(item.Note));
        if (seconds is not (> 0.01 and < Longest))
        {
            throw sound.Error($"it would last {seconds:0.###} s; a sound has at least 0.01 s and at most {Longest} s");
        }

        float[][] mix = [.. Enumerable.Range(0, isMusic ? 2 : 1).Select(_ => new float[(int)Math.Round(seconds * rate)])];
        notes.ForEach(item => item.Layer.Play(item.Note, mix, dice));
        mix = [.. mix.Select((samples, channel) =>
            Finish(samples, new Room(room[0], room[1], channel, isHall: isMusic), loop > 0 ? room[1] : 0, rate))];
        double measured = Loudness.Measure(mix, rate, isMusic && loop > 0 ? loop : 0.4);
        if (measured is not > -100) throw sound.Error("nothing can be heard of it");

        double gain = Math.Pow(10, (loudness + sound.Number("level", 0) - measured) / 20);
        mix = [.. mix.Select(samples => Array.ConvertAll(samples, sample => Bend(sample * gain)))];
        return loop > 0 ? mix : Trim(mix, rate / 100);
    }

    /// <summary>Adds the room, takes rumble and glare away. A loop first runs through its end, whose tail sounds on.</summary>
    static float[] Finish(float[] samples, Room room, double tail, int rate)
    {
        Filter rumble = new(45, 0.7, rate), glare = new(9000, 0.6, rate);
        float[] finished = new float[samples.Length];
        int lead = tail > 0 ? (int)(((2 * tail) + 0.5) * rate) : 0;
        for (int i = -lead; i < samples.Length; i++)
        {
            float value = samples[i < 0 ? ((i % samples.Length) + samples.Length) % samples.Length : i];
            rumble.Feed(value + room.Feed(value));
            glare.Feed(rumble.High);
            if (i >= 0) finished[i] = (float)glare.Low;
        }

        return finished;
    }

    /// <summary>Lets peaks bend softly below the ceiling instead of clipping.</summary>
    static float Bend(double value)
    {
        const double Ceiling = 0.5, Knee = 0.6 * Ceiling, Headroom = Ceiling - Knee;
        double over = Math.Abs(value) - Knee;
        return (float)(over <= 0 ? value : Math.CopySign(Knee + (Headroom * Math.Tanh(over / Headroom)), value));
    }

    /// <summary>Cuts the silence after the last audible sample and fades the end out.</summary>
    static float[][] Trim(float[][] mix, int fade)
    {
        int last = mix.Max(samples => Array.FindLastIndex(samples, sample => Math.Abs(sample) > 0.0005f));
        int length = Math.Min(last + fade, mix[0].Length);
        return [.. mix.Select(samples =>
            samples[..length].Select((sample, i) => sample * Math.Min(1f, (length - 1f - i) / fade)).ToArray())];
    }
}
