using Bake;

namespace Tests;

/// <summary>Skeletons from a few lines of text, as files hold them.</summary>
static class SkeletonSketch
{
    /// <summary>Two bones, of which animations turn or move one, and a slot that shows "calm" at rest.</summary>
    public const string Arm = """
        {"scale":0.01,"bones":[{"name":"root","x":0,"y":0},{"name":"arm","parent":"root","x":10,"y":-20},{"name":"hand","parent":"arm","x":5,"y":0}],
        "slots":[{"name":"face","bone":"root","part":"calm"}],
        "animations":{
        "raise":{"duration":1,"loop":false,"bones":{"arm":{"translate":[[0,0,0,"linear"],[1,10,0]]}},"slots":{"face":[[0,"happy"]]},
          "events":[[0,"begin"],[0.5,"half",7],[1,"end","text"]]},
        "wave":{"duration":1,"loop":true,"bones":{"hand":{"rotate":[[0,0,"linear"],[0.5,90,"linear"],[1,0]]}},"events":[[0.5,"wave"]]},
        "hold":{"duration":1,"loop":true,"bones":{"arm":{"translate":[[0,100,0],[1,100,0]]}}},
        "spun":{"duration":1,"loop":true,"bones":{"hand":{"rotate":[[0,350],[1,350]]}}},
        "still":{"duration":1,"loop":true}}}
        """;

    public static SkeletonData Read(string text)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("skeleton");
        try
        {
            string file = Path.Combine(folder.FullName, "sketch.json");
            File.WriteAllText(file, text);
            return SkeletonFile.Read(SkeletonFile.Write(new SkeletonSource(file, Path.Combine(Baker.FindRoot(), "assets", "art")).Read()));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
