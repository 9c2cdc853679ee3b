namespace Engine;

/// <summary>Reads a file in which each line is a row, two blanks or more part its columns, and "#" begins a remark.</summary>
public static class TextTable
{
    public static IEnumerable<Row> Read(string text)
    {
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] columns = line.Split("  ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (columns.Length > 0 && columns[0][0] != '#') yield return new Row(number, columns);
        }
    }

    public readonly record struct Row(int Line, string[] Columns)
    {
        public string this[int column] =>
            column < Columns.Length ? Columns[column] : throw new ScriptError(Line, $"column {column + 1} is missing");
    }
}
