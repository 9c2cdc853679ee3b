namespace Engine;

/// <summary>Reads what happens, line by line, and remembers who has come into the play.</summary>
sealed class ScriptReader(ScriptWords words)
{
    readonly HashSet<string> names = [Script.None], labels = [];
    Queue<string> tokens = [];
    int line;

    public void AddName(int line, string name)
    {
        if (words.IsTaken(name)) throw new ScriptError(line, $"nobody can be called \"{name}\"");
        names.Add(name);
    }

    public ScriptAction Read(int line, string[] text)
    {
        this.line = line;
        tokens = new Queue<string>(text);
        return ReadAll("");
    }

    /// <summary>An action with all that follows from it.</summary>
    /// <param name="who">Did what came before, and does this too if nobody else is named.</param>
    ScriptAction ReadAll(string who)
    {
        ScriptAction action = ReadOne(who);
        while (tokens.TryDequeue(out string? next))
        {
            switch (next)
            {
                case "as":
                    labels.Add(action.Label = Take("a name"));
                    break;
                case "when":
                    action.When = (ScriptValue.Number(line, Take("a share")), ReadOne(action.Who));
                    break;
                default:
                    action.Then = ReadAll(action.Who);
                    break;
            }
        }

        return action;
    }

    ScriptAction ReadOne(string who)
    {
        string first = Take("something to do");
        if (first == "meet") return new ScriptAction { Line = line, Who = who, Meets = Take("where to meet") };
        if (first == "stop")
        {
            string label = Take("what to stop");
            if (!labels.Contains(label)) throw Fault($"there is no \"{label}\" that could stop");
            return new ScriptAction { Line = line, Who = who, Stops = label };
        }

        ScriptWord? word;
        if (words.IsTaken(first))
        {
            who = "";
            word = tokens.TryPeek(out string? second) ? words.Find($"{first} {second}") : null;
            if (word is not null) tokens.Dequeue();
            word ??= words.Find(first) ?? throw Fault($"nobody knows \"{first} {second}\"");
        }
        else
        {
            string key = first;
            if (who == "" || names.Contains(first) || words.Find(first) is null) (who, key) = (first, Take($"what {first} does"));
            word = words.Find(key) is { HasWho: true } known ? known : throw Fault($"nobody knows how to \"{key}\"");
            if (word.Find(ScriptWord.Who)!.Kind == "result") AddName(line, who);
            else Demand(who);
        }

        ScriptAction action = new() { Line = line, Word = word, Who = who };
        ReadDetails(action, word);
        return action;
    }

    void ReadDetails(ScriptAction action, ScriptWord word)
    {
        foreach (ScriptWord.Detail same in word.Details)
        {
            if (same.Fixed is { } always) action.Values[same] = ReadValue(same.Kind, [always]);
        }

        ScriptWord.Detail? detail = word.FirstDetail;
        List<string> value = [];
        while (tokens.TryPeek(out string? token) && token is not ("then" or "when" or "as"))
        {
            tokens.Dequeue();
            if (token != ScriptWord.Who && word.Find(token) is { } next)
            {
                Close();
                detail = next;
                continue;
            }

            if (detail is null) throw Fault($"\"{word.Key}\" knows no \"{token}\"");
            value.Add(token);
        }

        Close();

        void Close()
        {
            if (value.Count > 0) action.Values[detail!] = ReadValue(detail!.Kind, [.. value]);
            else if (detail is not null && detail != word.FirstDetail) throw Fault($"nothing follows \"{detail.Word}\"");
            value.Clear();
        }
    }

    /// <summary>Whoever is named must have come into the play before.</summary>
    object ReadValue(string kind, string[] text)
    {
        object value = ScriptValue.Read(line, kind, text);
        switch (value)
        {
            case ScriptPlace { Near: not "" } place: Demand(place.Near); break;
            case string[] all: Array.ForEach(all, Demand); break;
            case string name when kind is "thing" or "creature": Demand(name); break;
        }

        return value;
    }

    void Demand(string name)
    {
        if (!names.Contains(name)) throw Fault($"there is no \"{name}\" in the play yet");
    }

    string Take(string what) => tokens.TryDequeue(out string? token) ? token : throw Fault($"{what} is missing at the end");

    ScriptError Fault(string text) => new(line, text);
}
