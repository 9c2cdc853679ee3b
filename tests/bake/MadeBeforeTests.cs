using Bake;
using Bake.Sound;

namespace Tests;

public sealed class MadeBeforeTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("mollips-made").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void Only_files_that_have_changed_are_made_again()
    {
        Assert.Equal("made 1 2 3", Make(1, 2, 3));
        Assert.Equal("made 4", Make(1, 2, 4));
        Assert.Equal("made ", Make(1, 4));
        Assert.Equal("made 2", Make(1, 2, 4));

        string Make(params byte[] sources)
        {
            List<byte> made = [];
            MadeBefore<byte> known = new(Path.Combine(root, "made"), file => file.ReadByte(), (file, thing) => file.Write(thing));
            foreach (byte source in sources)
            {
                Assert.Equal(source, known.Find([source], () =>
                {
                    made.Add(source);
                    return source;
                }));
            }

            known.ForgetOthers();
            return "made " + string.Join(' ', made);
        }
    }

    [Fact]
    public void Equal_files_may_be_made_side_by_side()
    {
        MadeBefore<byte> known = new(root, file => file.ReadByte(), (file, thing) => file.Write(thing));
        Parallel.For(0, 100, i => Assert.Equal(i / 50, known.Find([(byte)(i / 50)], () => (byte)(i / 50))));
    }

    [Fact]
    public void Drawings_and_sounds_come_out_the_same_when_they_are_remembered()
    {
        string assets = Path.Combine(root, "assets"), own = Path.Combine(Baker.FindRoot(), "assets");
        Copy("art/house/furniture/lamp.svg");
        Copy("sounds/instruments.txt");
        Copy("sounds/ball_bounce.sound");
        Dictionary<string, string> first = Bake("first"), second = Bake("second");
        Assert.Contains("sounds", first.Keys);
        Assert.Contains("page-0", first.Keys);
        Assert.Equal(first, second);

        void Copy(string file)
        {
            string copy = Path.Combine(assets, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(own, file), copy);
        }

        Dictionary<string, string> Bake(string name)
        {
            string output = Directory.CreateDirectory(Path.Combine(root, name)).FullName;
            new ArtStep().Run(assets, output);
            new SoundStep().Run(assets, output);
            return Directory.GetFiles(output).ToDictionary(
                file => Path.GetFileName(file), file => Convert.ToHexString(File.ReadAllBytes(file)));
        }
    }
}
