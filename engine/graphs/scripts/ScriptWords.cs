namespace Engine;

/// <summary>All words that scripts may use.</summary>
public sealed class ScriptWords
{
    readonly Dictionary<string, ScriptWord> words = new(StringComparer.Ordinal);

    /// <param name="text">Three columns: the word, its node, and what follows it as "WORD KIND PORT, WORD KIND PORT".</param>
    public ScriptWords(string text)
    {
        foreach (TextTable.Row row in TextTable.Read(text))
        {
            string[] details = row.Columns.Length < 3 ? [] : row[2].Split(", ");
            ScriptWord word = new(row[0], row[1], [.. details.Select(detail => Read(row.Line, detail))]);
            if (!words.TryAdd(word.Key, word)) throw new ScriptError(row.Line, $"\"{word.Key}\" is there twice");
        }
    }

    public IReadOnlyCollection<ScriptWord> All => words.Values;

    /// <summary>How a line begins that tells of nobody in the play, such as "camera"; no name may be like that.</summary>
    public bool IsTaken(string name) => words.Values.Any(word => !word.HasWho && word.Key.Split(' ')[0] == name);

    public ScriptWord? Find(string key) => words.GetValueOrDefault(key);

    static ScriptWord.Detail Read(int line, string text)
    {
        string[] parts = text.Split(' ', 3);
        return parts.Length == 3
            ? new ScriptWord.Detail(parts[0], parts[1], parts[2])
            : throw new ScriptError(line, $"\"{text}\" needs a word, a kind and a port");
    }
}
