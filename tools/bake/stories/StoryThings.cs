using Engine;

namespace Bake;

/// <summary>All that stories can name, as the other steps have baked it.</summary>
sealed class StoryThings
{
    /// <summary>Whoever is in the cast.</summary>
    public const string Creature = "creature";

    readonly HashSet<string> sounds, drawings, pictures = [];
    readonly Dictionary<string, SkeletonData> skeletons = [];

    /// <summary>The skeleton of each prop, or none.</summary>
    readonly Dictionary<string, string?> props = [];

    public StoryThings(string assets, string baked)
    {
        sounds = [.. Directory.GetFiles(Path.Combine(assets, "sounds"), "*.sound").Select(static file => Path.GetFileNameWithoutExtension(file))];
        List<ArtIndex.DrawingEntry> art = ArtIndex.Read(File.OpenRead(Path.Combine(baked, "art", ArtIndex.FileName))).Drawings;
        drawings = [.. art.Select(static drawing => drawing.Path)];
        foreach (ArtIndex.DrawingEntry drawing in art)
        {
            foreach (ArtIndex.SpriteEntry sprite in drawing.Sprites) pictures.Add($"{drawing.Path}/{sprite.Name}");
        }

        foreach (string file in Directory.GetFiles(Path.Combine(assets, "skeletons"), "*.json"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            skeletons[name] = SkeletonFile.Read(File.ReadAllBytes(Path.Combine(baked, "skeletons", name)));
        }
    }

    public bool AddProps(string text)
    {
        foreach (TextTable.Row row in TextTable.Read(text))
        {
            string? skeleton = null;
            foreach (string part in row.Columns[1..])
            {
                string[] words = part.Split(' ');
                int kind = Array.FindIndex(words, static word => word is not ("dark" or "shining" or "centred" or "rolling"));
                string name = kind >= 0 && kind + 1 < words.Length ? words[kind + 1] : throw new ScriptError(row.Line, $"\"{part}\" shows nothing");
                switch (words[kind])
                {
                    case "picture": Demand(row.Line, pictures.Contains(name), "picture", name); break;
                    case "drawing": Demand(row.Line, drawings.Contains(name), "drawing", name); break;
                    case "skeleton":
                        string[] look = name.Split('/');
                        skeleton = look[0];
                        Demand(row.Line, skeletons.TryGetValue(skeleton, out SkeletonData? data), "skeleton", skeleton);
                        Demand(row.Line, look.Length == 1 || data!.FindSkin(look[1]) is not null, "skin", name);
                        break;
                }
            }

            if (!props.TryAdd(row[0], skeleton)) throw new ScriptError(row.Line, $"\"{row[0]}\" is there twice");
        }

        return true;
    }

    public string? SkeletonOf(int line, string prop)
    {
        if (prop == Script.None) return null;
        Demand(line, props.TryGetValue(prop, out string? skeleton), "prop", prop);
        return skeleton;
    }

    /// <param name="skeleton">None is a thing of the house, which may have any.</param>
    public void DemandAnimation(int line, string? skeleton, string name) => Demand(
        line,
        skeleton is null ? skeletons.Values.Any(each => each.FindAnimation(name) is not null) : skeletons[skeleton].FindAnimation(name) is not null,
        "animation",
        name);

    public void DemandAttachment(int line, string text)
    {
        string[] parts = text.Split('/');
        bool exists = parts.Length == 3 && skeletons[Creature].FindSkin(parts[0]) is { } skin
            && skin.Entries.Any(entry => entry.Picture == parts[2]);
        Demand(line, exists, "attachment", text);
    }

    public void DemandBone(int line, string name) =>
        Demand(line, skeletons.Values.Any(each => each.FindBone(name) >= 0), "bone", name);

    public void DemandSound(int line, string name) => Demand(line, sounds.Contains(name), "sound", name);

    public void DemandEmoticon(int line, string name) => Demand(line, pictures.Contains("ui/emoticons/" + name), "emoticon", name);

    public void DemandInstruction(int line, string name) =>
        Demand(line, pictures.Contains("stories/instructions/" + name), "picture", name);

    static void Demand(int line, bool exists, string kind, string name)
    {
        if (!exists) throw new ScriptError(line, $"there is no {kind} \"{name}\"");
    }
}
