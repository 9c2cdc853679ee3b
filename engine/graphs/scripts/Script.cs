namespace Engine;

/// <summary>
/// A play as people write it. Its head says what it is; then come the moments, each with its time, what one sees, and what is done for it.
/// </summary>
public sealed class Script
{
    /// <summary>Stands for nothing and nobody.</summary>
    public const string None = "none";

    readonly ScriptReader reader;

    public Script(string text, ScriptWords words)
    {
        reader = new ScriptReader(words);
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] tokens = line.Split((char[])[' ', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (tokens.Length == 0 || tokens[0][0] == '#') continue;
            if (line[0] == ' ') ReadAction(number, tokens);
            else if (StageOf(tokens) is { } stage) Moments.Add(new ScriptMoment(stage, TimeOf(number, tokens[0]), []));
            else ReadHeading(number, tokens);
        }
    }

    /// <summary>What the play is, word by word.</summary>
    public List<Heading> Head { get; } = [];

    /// <summary>As they are written; what comes later in a moment has one of its own.</summary>
    public List<ScriptMoment> Moments { get; } = [];

    static ScriptMoment.Stage? StageOf(string[] tokens)
    {
        bool hasTime = ScriptValue.IsNumber(tokens[0]);
        return (hasTime ? tokens.ElementAtOrDefault(1) : tokens[0]) switch
        {
            "before" => ScriptMoment.Stage.Before,
            "dark" => ScriptMoment.Stage.Dark,
            "end" => ScriptMoment.Stage.End,
            _ => hasTime ? ScriptMoment.Stage.Open : null,
        };
    }

    static float TimeOf(int line, string token) => ScriptValue.IsNumber(token) ? ScriptValue.Number(line, token) : 0;

    void ReadHeading(int line, string[] tokens)
    {
        if (Moments.Count > 0) throw new ScriptError(line, $"\"{tokens[0]}\" belongs to the head");
        Heading heading = new(line, tokens[0], string.Join(' ', tokens[1..]));
        Head.Add(heading);
        if (heading.Word != "cast") return;
        foreach (string actor in heading.Parts) reader.AddName(line, actor.Split(' ')[0]);
    }

    void ReadAction(int line, string[] tokens)
    {
        if (Moments.Count == 0) throw new ScriptError(line, "nobody knows yet when this happens");
        ScriptMoment moment = Moments.FindLast(static moment => !moment.IsLater)!;
        if (tokens[0][0] == '+')
        {
            if (moment.When != ScriptMoment.Stage.Open) throw new ScriptError(line, "nothing waits in the dark");
            float time = moment.Time + ScriptValue.Number(line, tokens[0][1..]);
            moment = moment with { Time = time, Actions = [], IsLater = true };
            Moments.Add(moment);
            tokens = tokens[1..];
        }

        moment.Actions.Add(reader.Read(line, tokens));
    }

    /// <summary>A line of the head: a word and what it says.</summary>
    public readonly record struct Heading(int Line, string Word, string Text)
    {
        /// <summary>Between the commas.</summary>
        public string[] Parts => Text.Split(',', StringSplitOptions.TrimEntries);
    }
}
