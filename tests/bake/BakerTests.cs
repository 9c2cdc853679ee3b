using Bake;

namespace Tests;

public sealed class BakerTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("mollips-baker").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void Only_what_changed_is_baked_and_a_fault_keeps_what_was_there()
    {
        string song = Path.Combine(root, "assets", "songs", "a.txt"), baked = Path.Combine(root, "artifacts", "baked", "songs", "song");
        Directory.CreateDirectory(Path.GetDirectoryName(song)!);
        File.WriteAllText(song, "la");
        SongStep step = new();
        Assert.True(Baker.Run(root, [step]));

        // As macOS leaves it where somebody has looked.
        string hidden = Path.Combine(root, "assets", "songs", ".DS_Store");
        File.WriteAllText(hidden, "");
        Assert.True(Baker.Run(root, [step]));
        Assert.Equal(1, step.Runs);
        File.Delete(hidden);

        File.WriteAllText(song, "wrong");
        Assert.False(Baker.Run(root, [step]));
        Assert.Equal("la", File.ReadAllText(baked));

        File.WriteAllText(song, "lala");
        Assert.True(Baker.Run(root, [step]));
        Assert.Equal("lala", File.ReadAllText(baked));
        File.Delete(song);
        Assert.True(Baker.Run(root, [step]));
        Assert.False(File.Exists(baked));
    }

    sealed class SongStep : Step
    {
        public int Runs { get; private set; }

        public override string Name => "songs";

        public override string[] Inputs => ["songs"];

        public override void Run(string assets, string output)
        {
            Runs++;
            foreach (string file in Directory.GetFiles(Path.Combine(assets, "songs")))
            {
                string text = File.ReadAllText(file);
                if (text == "wrong") throw new BakeError(file, 1, "out of tune");
                File.WriteAllText(Path.Combine(output, "song"), text);
            }
        }
    }
}
