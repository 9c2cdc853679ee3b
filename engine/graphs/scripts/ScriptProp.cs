namespace Engine;

/// <summary>A thing that plays bring along, with its parts from back to front.</summary>
public sealed record ScriptProp(int Line, string Name, ScriptProp.Part[] Parts)
{
    static readonly string[] kinds = ["picture", "drawing", "skeleton", "effect"];

    /// <summary>One line is one thing: its name, then a column for each part.</summary>
    public static IEnumerable<ScriptProp> ReadAll(string text) => TextTable.Read(text)
        .Select(static row => new ScriptProp(row.Line, row[0], [.. row.Columns[1..].Select(column => ReadPart(row.Line, column))]));

    static Part ReadPart(int line, string text)
    {
        string[] words = text.Split(' ');
        int kind = Array.FindIndex(words, static word => kinds.Contains(word));
        if (kind < 0 || kind + 1 >= words.Length) throw new ScriptError(line, $"\"{text}\" shows nothing");
        float width = kind + 2 < words.Length ? ScriptValue.Number(line, words[kind + 2]) : 1;
        return new Part(words[..kind], words[kind], words[kind + 1], width);
    }

    /// <summary>"dark picture house/rooms/locked/mask 4".</summary>
    /// <param name="Manners">What is special about it.</param>
    /// <param name="Source">A picture, a drawing, a skeleton with its skin, or an effect.</param>
    public sealed record Part(string[] Manners, string Kind, string Source, float Width);
}
