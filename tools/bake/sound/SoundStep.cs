using Engine;

namespace Bake.Sound;

/// <summary>Renders every take of every recipe into one file.</summary>
public sealed class SoundStep : Step
{
    public override string Name => "sound";

    public override string[] Inputs => ["sounds"];

    public override string? Format => "engine/sound/packed";

    public override void Run(string assets, string output)
    {
        string recipes = Path.Combine(assets, "sounds"), instruments = Path.Combine(recipes, "instruments.txt");
        Synth synth = Read(instruments, text => new Synth(text));
        byte[] orchestra = File.ReadAllBytes(instruments);
        MadeBefore<PackedSound> known = new(Path.Combine(assets, "..", "artifacts", "rendered"), SoundPack.ReadSound, SoundPack.WriteSound);

        // The longest texts are the longest pieces, so they go first.
        string[] files = Files.In(recipes, "*.sound");
        PackedSound[] sounds = new PackedSound[files.Length];
        Parallel.ForEach(files.Index().OrderByDescending(file => new FileInfo(file.Item).Length), file =>
        {
            PackedSound sound = known.Find(
                [.. orchestra, .. File.ReadAllBytes(file.Item)], () => Read(file.Item, recipe => Render(synth, recipe)));
            sounds[file.Index] = sound with { Name = Path.GetFileNameWithoutExtension(file.Item) };
        });
        known.ForgetOthers();
        SoundPack.Write(Path.Combine(output, SoundPack.FileName), sounds);
    }

    static PackedSound Render(Synth synth, string recipe)
    {
        float[][][] takes = [.. Enumerable.Range(0, Synth.CountTakes(recipe)).Select(take => synth.Render(recipe, take))];
        int channels = takes[0].Length, rate = channels == 1 ? Synth.SampleRate : Synth.MusicRate;
        bool isLoop = Synth.IsLoop(recipe);
        return new PackedSound(
            "", isLoop, [.. takes.Select(take => PackedTake.Pack(Interleave(take), channels, rate, isLoop))],
            (int)(Synth.PartLength(recipe) * rate));
    }

    static short[] Interleave(float[][] channels)
    {
        short[] samples = new short[channels.Length * channels[0].Length];
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = (short)MathF.Round(channels[i % channels.Length][i / channels.Length] * short.MaxValue);
        }

        return samples;
    }

    static T Read<T>(string file, Func<string, T> use)
    {
        try { return use(File.ReadAllText(file)); }
        catch (RecipeError fault) { throw new BakeError(file, fault.Line, fault.Message); }
    }
}
