using Engine;

namespace Bake;

/// <summary>All that stories can name, as the other steps have baked it.</summary>
sealed class StoryThings
{
    /// <summary>Whoever is in the cast.</summary>
    public const string Creature = "creature";

    /// <summary>Begins the line of a script that names the story.</summary>
    const string Key = "story ";

    readonly string[] stories;
    readonly HashSet<string> sounds, drawings, pictures = [];
    readonly Dictionary<string, SkeletonData> skeletons = [];

    /// <summary>The skeleton of each prop, or none.</summary>
    readonly Dictionary<string, string?> props = [];

    public StoryThings(string assets, string baked)
    {
        stories =
        [
            .. Files.In(Path.Combine(assets, "stories"), "*.story").SelectMany(File.ReadLines)
                .Where(static line => line.StartsWith(Key, StringComparison.Ordinal)).Select(static line => line[Key.Length..].Trim()),
        ];
        sounds = [.. NamesIn(Path.Combine(assets, "sounds"), "*.sound")];
        List<ArtIndex.DrawingEntry> art = ArtIndex.Read(File.OpenRead(Path.Combine(baked, "art", ArtIndex.FileName))).Drawings;
        drawings = [.. art.Select(static drawing => drawing.Path)];
        foreach (ArtIndex.DrawingEntry drawing in art)
        {
            foreach (ArtIndex.SpriteEntry sprite in drawing.Sprites) pictures.Add($"{drawing.Path}/{sprite.Name}");
        }

        foreach (string name in NamesIn(Path.Combine(assets, "skeletons"), "*.json"))
        {
            skeletons[name] = SkeletonFile.Read(File.ReadAllBytes(Path.Combine(baked, "skeletons", name)));
        }
    }

    public void AddProps(string text)
    {
        foreach (ScriptProp prop in ScriptProp.ReadAll(text))
        {
            if (!props.TryAdd(prop.Name, null)) throw new ScriptError(prop.Line, $"\"{prop.Name}\" is there twice");
            foreach (ScriptProp.Part part in prop.Parts)
            {
                string name = part.Source;
                switch (part.Kind)
                {
                    case "picture": DemandPicture(prop.Line, name); break;
                    case "drawing": Demand(prop.Line, drawings.Contains(name), "drawing", name); break;
                    case "skeleton":
                        string[] look = name.Split('/');
                        props[prop.Name] = look[0];
                        Demand(prop.Line, skeletons.TryGetValue(look[0], out SkeletonData? skeleton), "skeleton", look[0]);
                        Demand(prop.Line, look.Length == 1 || skeleton!.FindSkin(look[1]) is not null, "skin", name);
                        break;
                }
            }
        }
    }

    public string? SkeletonOf(int line, string prop)
    {
        if (prop == Script.None) return null;
        Demand(line, props.TryGetValue(prop, out string? skeleton), "prop", prop);
        return skeleton;
    }

    /// <param name="skeleton">None is a thing of the house, which may have any.</param>
    public void DemandAnimation(int line, string? skeleton, string name)
    {
        IEnumerable<SkeletonData> possible = skeleton is null ? skeletons.Values : [skeletons[skeleton]];
        Demand(line, possible.Any(each => each.FindAnimation(name) is not null), "animation", name);
    }

    public void DemandAttachment(int line, string text)
    {
        string[] parts = text.Split('/');
        bool exists = parts.Length == 3 && skeletons[Creature].FindSkin(parts[0]) is { } skin
            && skin.Entries.Any(entry => entry.Picture == parts[2]);
        Demand(line, exists, "attachment", text);
    }

    public void DemandBone(int line, string name) =>
        Demand(line, skeletons.Values.Any(each => each.FindBone(name) >= 0), "bone", name);

    public void DemandStory(int line, string key) => Demand(line, stories.Contains(key), "story", key);

    /// <summary>Saved games know a story by its number.</summary>
    public void DemandOwnNumber(int line, string key)
    {
        string number = key.Split(' ')[0];
        if (stories.Count(story => story.Split(' ')[0] == number) > 1) throw new ScriptError(line, $"two stories have the number {number}");
    }

    public void DemandSound(int line, string name) => Demand(line, sounds.Contains(name), "sound", name);

    public void DemandEmoticon(int line, string name) => Demand(line, pictures.Contains("ui/emoticons/" + name), "emoticon", name);

    public void DemandPicture(int line, string name) => Demand(line, pictures.Contains(name), "picture", name);

    static IEnumerable<string> NamesIn(string folder, string files) =>
        Files.In(folder, files).Select(static file => Path.GetFileNameWithoutExtension(file));

    static void Demand(int line, bool exists, string kind, string name)
    {
        if (!exists) throw new ScriptError(line, $"there is no {kind} \"{name}\"");
    }
}
