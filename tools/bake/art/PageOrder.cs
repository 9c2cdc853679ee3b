namespace Bake;

/// <summary>The file that says which drawings are seen together and so share atlas pages.</summary>
static class PageOrder
{
    /// <summary>Groups the drawings. Those that the file does not name come last, each by itself.</summary>
    public static List<List<PaintedDrawing>> Read(string file, IDictionary<string, PaintedDrawing> drawings)
    {
        List<List<PaintedDrawing>> groups = [[]];
        string[] lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        HashSet<string> named = [.. lines.SelectMany(Names)];
        SortedSet<string> left = new(drawings.Keys, StringComparer.Ordinal);
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "") groups.Add([]);
            foreach (string name in Names(lines[i]))
            {
                string folder = name + "/";
                bool IsMeant(string path) =>
                    path == name || (path.StartsWith(folder, StringComparison.Ordinal) && !named.Contains(path));
                string[] found = [.. left.Where(IsMeant)];
                groups[^1].AddRange(found.Length > 0 ? found.Select(path => drawings[path]) : PartOf(name)
                    ?? throw new BakeError(file, i + 1, $"no drawing is called '{name}', or a line above names it"));
                left.ExceptWith(found);
            }
        }

        groups.AddRange(left.Select(path => new List<PaintedDrawing> { drawings[path] }));
        return groups;

        // The rest of the drawing comes where it is named itself.
        PaintedDrawing[]? PartOf(string name)
        {
            int end = name.LastIndexOf('/');
            if (end < 0 || !drawings.TryGetValue(name[..end], out PaintedDrawing? drawing)) return null;
            List<PaintedSprite> part = drawing.Sprites.FindAll(sprite => sprite.Name.StartsWith(name[(end + 1)..], StringComparison.Ordinal));
            return part.Count == 0 ? null : [drawing with { Sprites = part }];
        }

        static string[] Names(string line) => line.StartsWith('#') ? [] : line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }
}
