using Engine;

namespace Bake;

/// <summary>
/// Reads every story as the game will, and looks whether all that it names is there. It makes nothing: the game reads the scripts
/// themselves.
/// </summary>
public sealed class StoryStep : Step
{
    public override string Name => "stories";

    /// <summary>Whatever stories name may be gone after a change there.</summary>
    public override string[] Inputs => ["stories", "sounds", "skeletons", "art"];

    public override string? Format => "engine/graphs/scripts";

    public override void Run(string assets, string output)
    {
        string folder = Path.Combine(assets, "stories");
        if (!Directory.Exists(folder)) return;
        StoryThings things = new(assets, Path.GetDirectoryName(output)!);
        ScriptWords words = new("");
        Read(Path.Combine(folder, "words.txt"), text => words = new ScriptWords(text));
        Read(Path.Combine(folder, "props.txt"), things.AddProps);
        List<Exception> faults = [];
        foreach (string file in Files.In(folder, "*.story", isDeep: true))
        {
            try { Read(file, text => new StoryCheck(things).Check(new Script(text, words))); }
            catch (BakeError fault) { faults.Add(fault); }
        }

        if (faults.Count > 0) throw new AggregateException(faults);
    }

    static void Read(string file, Action<string> use)
    {
        try { use(File.ReadAllText(file)); }
        catch (ScriptError fault) { throw new BakeError(file, fault.Line, fault.Message); }
    }
}
