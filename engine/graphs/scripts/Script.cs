using System.Globalization;

namespace Engine;

/// <summary>
/// A play as people write it. Its head says what it is; then come the moments, each with its time, what one sees, and what is done for it.
/// </summary>
public sealed class Script
{
    /// <summary>Stands for nothing and nobody.</summary>
    public const string None = "none";

    readonly ScriptWords words;
    readonly HashSet<string> names = [None], labels = [];

    public Script(string text, ScriptWords words)
    {
        this.words = words;
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] tokens = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (tokens.Length == 0 || tokens[0][0] == '#') continue;
            if (line[0] == ' ') ReadLine(number, tokens);
            else if (ReadStage(tokens) is { } stage) Moments.Add(new ScriptMoment(stage, IsNumber(tokens[0]) ? Number(number, tokens[0]) : 0, []));
            else ReadHeading(number, tokens);
        }
    }

    /// <summary>What the play is, word by word.</summary>
    public List<Heading> Head { get; } = [];

    /// <summary>As they are written; what comes later in a moment has one of its own.</summary>
    public List<ScriptMoment> Moments { get; } = [];

    public static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    public static float Number(int line, string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new ScriptError(line, $"\"{text}\" is no number");

    /// <summary>Two or three numbers.</summary>
    public static Vector3 Vector(int line, string[] tokens) => tokens.Length is 2 or 3
        ? new Vector3(Number(line, tokens[0]), Number(line, tokens[1]), tokens.Length == 3 ? Number(line, tokens[2]) : 0)
        : throw new ScriptError(line, $"\"{string.Join(' ', tokens)}\" should be two or three numbers");

    static ScriptMoment.Stage? ReadStage(string[] tokens) => (IsNumber(tokens[0]) ? tokens.ElementAtOrDefault(1) : tokens[0]) switch
    {
        "before" => ScriptMoment.Stage.Before,
        "dark" => ScriptMoment.Stage.Dark,
        "end" => ScriptMoment.Stage.End,
        _ => IsNumber(tokens[0]) ? ScriptMoment.Stage.Open : null,
    };

    void ReadHeading(int line, string[] tokens)
    {
        if (Moments.Count > 0) throw new ScriptError(line, $"\"{tokens[0]}\" belongs to the head");
        Heading heading = new(line, tokens[0], string.Join(' ', tokens[1..]));
        Head.Add(heading);
        if (heading.Word != "cast") return;
        foreach (string actor in heading.Parts) AddName(line, actor.Split(' ')[0]);
    }

    void ReadLine(int line, string[] tokens)
    {
        if (Moments.Count == 0) throw new ScriptError(line, "nobody knows yet when this happens");
        ScriptMoment moment = Moments.FindLast(static moment => !moment.IsLater)!;
        if (tokens[0][0] == '+')
        {
            if (moment.When != ScriptMoment.Stage.Open) throw new ScriptError(line, "nothing waits in the dark");
            moment = moment with { Time = moment.Time + Number(line, tokens[0][1..]), Actions = [], IsLater = true };
            Moments.Add(moment);
            tokens = tokens[1..];
        }

        moment.Actions.Add(ReadAction(line, new Queue<string>(tokens), ""));
    }

    void AddName(int line, string name)
    {
        if (words.IsTaken(name)) throw new ScriptError(line, $"nobody can be called \"{name}\"");
        names.Add(name);
    }

    string Known(int line, string name) =>
        names.Contains(name) ? name : throw new ScriptError(line, $"there is no \"{name}\" in the play yet");

    /// <param name="who">Did what came before, and does this too if nobody else is named.</param>
    /// <param name="isAside">What follows belongs to the action that this one accompanies.</param>
    ScriptAction ReadAction(int line, Queue<string> tokens, string who, bool isAside = false)
    {
        string first = Take("something to do");
        ScriptAction action = first switch
        {
            "stop" => new ScriptAction { Line = line, Who = who, Stops = Label(Take("what to stop")) },
            "meet" => new ScriptAction { Line = line, Who = who, Meets = Take("where to meet") },
            _ => ReadDoing(),
        };
        while (!isAside && tokens.TryDequeue(out string? next))
        {
            switch (next)
            {
                case "as":
                    labels.Add(action.Label = Take("a name"));
                    break;
                case "when":
                    float share = Number(line, Take("a share"));
                    action.When = (share, ReadAction(line, tokens, action.Who, isAside: true));
                    break;
                default:
                    action.Then = ReadAction(line, tokens, action.Who);
                    break;
            }
        }

        return action;

        string Take(string what) =>
            tokens.TryDequeue(out string? token) ? token : throw new ScriptError(line, $"{what} is missing at the end");

        string Label(string name) =>
            labels.Contains(name) ? name : throw new ScriptError(line, $"there is no \"{name}\" that could stop");

        ScriptAction ReadDoing()
        {
            ScriptWord? word;
            if (words.IsTaken(first))
            {
                who = "";
                word = tokens.TryPeek(out string? second) ? words.Find($"{first} {second}") : null;
                if (word is not null) tokens.Dequeue();
                word ??= words.Find(first) ?? throw new ScriptError(line, $"nobody knows \"{first} {second}\"");
            }
            else
            {
                string key = first;
                if (who == "" || names.Contains(first)) (who, key) = (first, Take($"what {first} does"));
                word = words.Find(key) is { HasWho: true } known ? known : throw new ScriptError(line, $"nobody knows how to \"{key}\"");
                if (word.Find(ScriptWord.Who)!.Kind == "result") AddName(line, who);
                else Known(line, who);
            }

            ScriptAction doing = new() { Line = line, Word = word, Who = who };
            ReadDetails(doing, word);
            return doing;
        }

        void ReadDetails(ScriptAction doing, ScriptWord word)
        {
            foreach (ScriptWord.Detail same in word.Details)
            {
                if (same.Fixed is { } always) doing.Values[same] = ReadValue(line, same.Kind, [always]);
            }

            ScriptWord.Detail? detail = word.FirstDetail;
            List<string> value = [];
            while (tokens.TryPeek(out string? token) && token is not ("then" or "when" or "as"))
            {
                tokens.Dequeue();
                if (token != ScriptWord.Who && word.Find(token) is { } next)
                {
                    End();
                    detail = next;
                    continue;
                }

                if (detail is null) throw new ScriptError(line, $"\"{word.Key}\" knows no \"{token}\"");
                value.Add(token);
            }

            End();

            void End()
            {
                if (value.Count > 0) doing.Values[detail!] = ReadValue(line, detail!.Kind, [.. value]);
                else if (detail is not null && detail != word.FirstDetail) throw new ScriptError(line, $"nothing follows \"{detail.Word}\"");
                value.Clear();
            }
        }
    }

    object ReadValue(int line, string kind, string[] tokens)
    {
        switch (kind)
        {
            case "number": return Number(line, Single());
            case "whole": return (int)Number(line, Single());
            case "yes": return Single() is "yes" or "on" || (Single() is "no" or "off" ? false : throw new ScriptError(line, $"\"{tokens[0]}\" is neither yes nor no"));
            case "angles" or "present-angles": return tokens.Length == 1 ? new Vector3(0, 0, Number(line, tokens[0])) : Vector(line, tokens);
            case "size" or "present-size":
                Vector3 size = tokens.Length == 1 ? new Vector3(Number(line, tokens[0])) : Vector(line, tokens);
                return tokens.Length == 3 ? size : size with { Z = 1 };
            case "offset": return Vector(line, tokens);
            case "place" or "present-place":
                ScriptPlace place = ScriptPlace.Read(line, tokens);
                if (place.Near != "") Known(line, place.Near);
                return place;
            case "thing" or "creature": return Known(line, Single());
            case "things": return tokens.Select(name => Known(line, name)).ToArray();
            default: return string.Join(' ', tokens);
        }

        string Single() => tokens.Length == 1 ? tokens[0] : throw new ScriptError(line, $"\"{tokens[1]}\" says nothing here");
    }

    /// <summary>A line of the head: a word and what it says.</summary>
    public readonly record struct Heading(int Line, string Word, string Text)
    {
        /// <summary>Between the commas.</summary>
        public string[] Parts => Text.Split(',', StringSplitOptions.TrimEntries);
    }
}
