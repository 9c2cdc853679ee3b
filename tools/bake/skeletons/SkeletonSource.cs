using System.Text.Json;
using Engine;

namespace Bake;

/// <summary>
/// A skeleton as people write it: NAME.json with bones, slots, skins and turns, and its animations there or in the folder NAME/.
/// Files count y down and degrees clockwise; here both turn round.
/// </summary>
public sealed class SkeletonSource(string path, string art)
{
    readonly string name = Path.GetFileNameWithoutExtension(path);
    readonly Dictionary<string, HashSet<string>> drawings = [];
    readonly Dictionary<string, JsonFile> fileOf = [];
    Bone[] bones = [];
    SkeletonSlot[] slots = [];
    Turn[] turns = [];

    public IReadOnlyList<Bone> Bones => bones;

    public IReadOnlyList<SkeletonSlot> Slots => slots;

    /// <exception cref="BakeError">With the file, the name and the reason.</exception>
    public SkeletonData Read()
    {
        using JsonFile file = new(path);
        JsonElement root = file.Root;
        bones = ReadBones(file);
        slots = [.. root.GetProperty("slots").EnumerateArray().Select(slot => ReadSlot(file, slot))];
        turns = ReadTurns(file);
        List<SkeletonAnimation> animations = ReadAnimations(file);
        Skin[] skins = ReadSkins(file, animations);
        CheckPictures(animations, skins);
        return new SkeletonData
        {
            Name = name,
            Scale = root.GetProperty("scale").GetSingle(),
            Mix = root.TryGetProperty("mix", out JsonElement mix) ? mix.GetSingle() : 0,
            Bones = bones,
            Slots = slots,
            Turns = turns,
            Animations = [.. animations],
            Skins = skins,
        };
    }

    static Vector2 Flip(JsonElement pair) => new(pair[0].GetSingle(), -pair[1].GetSingle());

    static Bone[] ReadBones(JsonFile file)
    {
        List<Bone> all = [];
        foreach (JsonElement bone in file.Root.GetProperty("bones").EnumerateArray())
        {
            string name = bone.GetProperty("name").GetString()!;
            int parent = -1;
            if (bone.TryGetProperty("parent", out JsonElement carrier))
            {
                parent = all.FindIndex(b => b.Name == carrier.GetString());
                if (parent < 0) throw file.Fault(name, $"its parent \"{carrier}\" must stand before it");
            }

            Vector2 place = new(bone.GetProperty("x").GetSingle(), -bone.GetProperty("y").GetSingle());
            float rotation = bone.TryGetProperty("rotation", out JsonElement degrees) ? -degrees.GetSingle() : 0;
            Vector2 scale = bone.TryGetProperty("scale", out JsonElement size)
                ? new(size[0].GetSingle(), size[1].GetSingle())
                : Vector2.One;
            Vector2 shear = bone.TryGetProperty("shear", out JsonElement slant)
                ? new(-slant[0].GetSingle(), -slant[1].GetSingle())
                : default;
            bool isLopsided = bone.TryGetProperty("lopsided", out JsonElement lopsided) && lopsided.GetBoolean();
            all.Add(new Bone(name, parent, place, rotation, scale, shear, isLopsided));
        }

        return [.. all];
    }

    SkeletonSlot ReadSlot(JsonFile file, JsonElement slot)
    {
        string name = slot.GetProperty("name").GetString()!;
        string? part = slot.TryGetProperty("part", out JsonElement picture) ? picture.GetString() : null;
        Colour colour = slot.TryGetProperty("colour", out JsonElement tone) ? Colour.Parse(tone.GetString()!) : Colour.White;
        return new SkeletonSlot(name, FindBone(file, name, slot.GetProperty("bone").GetString()!), part, colour);
    }

    Turn[] ReadTurns(JsonFile file)
    {
        if (!file.Root.TryGetProperty("turns", out JsonElement all))
        {
            return [new Turn("front", new Vector2[bones.Length], new float[bones.Length], [.. bones.Select(_ => Vector2.One)], [])];
        }

        List<Turn> found = [];
        foreach (JsonProperty turn in all.EnumerateObject())
        {
            Turn? like = turn.Value.TryGetProperty("like", out JsonElement other)
                ? found.Find(t => t.Name == other.GetString()) ?? throw file.Fault(turn.Name, $"there is no turn \"{other}\" before it")
                : null;
            Vector2[] moves = like is null ? new Vector2[bones.Length] : [.. like.Moves];
            float[] rotations = like is null ? new float[bones.Length] : [.. like.Rotations];
            Vector2[] scales = like is null ? [.. bones.Select(_ => Vector2.One)] : [.. like.Scales];
            SortedDictionary<int, string?> pictures = new(like?.Pictures.ToDictionary(p => p.Slot, p => p.Name) ?? []);
            foreach (JsonProperty bone in Members(turn.Value, "bones"))
            {
                int number = FindBone(file, turn.Name, bone.Name);
                foreach (JsonProperty change in bone.Value.EnumerateObject())
                {
                    if (change.Name == "translate") moves[number] = Flip(change.Value);
                    else if (change.Name == "rotate") rotations[number] = -change.Value[0].GetSingle();
                    else if (change.Name == "scale") scales[number] = new Vector2(change.Value[0].GetSingle(), change.Value[1].GetSingle());
                    else throw file.Fault(turn.Name, $"a turn cannot \"{change.Name}\" a bone");
                }
            }

            foreach (JsonProperty slot in Members(turn.Value, "slots"))
            {
                pictures[FindSlot(file, turn.Name, slot.Name)] = slot.Value.GetString();
            }

            found.Add(new Turn(turn.Name, moves, rotations, scales, [.. pictures.Select(p => new Turn.Picture(p.Key, p.Value))]));
        }

        return [.. found];
    }

    List<SkeletonAnimation> ReadAnimations(JsonFile file)
    {
        List<SkeletonAnimation> all = [];
        List<(JsonFile File, JsonProperty Animation)> mirrored = [];
        string[] more = Files.In(Path.ChangeExtension(path, null), "*.json");
        JsonFile[] files = [file, .. more.Select(f => new JsonFile(f))];
        foreach (JsonFile each in files)
        {
            IEnumerable<JsonProperty> animations = ReferenceEquals(each, file)
                ? Members(file.Root, "animations")
                : each.Root.EnumerateObject();
            foreach (JsonProperty animation in animations)
            {
                if (!fileOf.TryAdd(animation.Name, each)) throw each.Fault(animation.Name, "there are two animations of this name");
                if (animation.Value.TryGetProperty("like", out _)) mirrored.Add((each, animation));
                else all.Add(new AnimationSource(this, each, animation.Name).Read(animation.Value));
            }
        }

        foreach ((JsonFile each, JsonProperty animation) in mirrored)
        {
            string other = animation.Value.GetProperty("like").GetString()!;
            SkeletonAnimation like = all.Find(a => a.Name == other)
                ?? throw each.Fault(animation.Name, $"there is no animation \"{other}\"");
            all.Add(new SkeletonAnimation
            {
                Name = animation.Name,
                Turn = FindTurn(each, animation.Name, animation.Value),
                Duration = like.Duration,
                Loops = like.Loops,
                Channels = like.Channels,
                Times = like.Times,
                Pieces = like.Pieces,
                Pictures = like.Pictures,
                Orders = like.Orders,
                Events = like.Events,
            });
        }

        foreach (JsonFile each in files.Skip(1)) each.Dispose();
        return all;
    }

    Skin[] ReadSkins(JsonFile file, List<SkeletonAnimation> animations)
    {
        // What a slot may show: its part at rest, and whatever turns and animations put there.
        HashSet<string>[] wanted = [.. slots.Select(slot => slot.Picture is null ? [] : new HashSet<string> { slot.Picture })];
        foreach (Turn.Picture picture in turns.SelectMany(turn => turn.Pictures)) Want(picture.Slot, picture.Name);
        foreach (SkeletonAnimation.PictureKeys keys in animations.SelectMany(a => a.Pictures))
        {
            foreach (string? picture in keys.Names) Want(keys.Slot, picture);
        }

        List<Skin> skins = [];
        foreach (JsonProperty entry in Members(file.Root, "skins"))
        {
            string drawing = entry.Value.GetProperty("drawing").GetString()!;
            foreach (string key in KeysOf(drawing))
            {
                Skin skin = ReadSkin(file, entry, key, drawing.Replace("*", key), skins, wanted);
                skins.RemoveAll(other => other.Name == skin.Name);
                skins.Add(skin);
            }
        }

        return [.. skins];

        void Want(int slot, string? picture)
        {
            if (picture is not null) wanted[slot].Add(picture);
        }
    }

    /// <summary>What the star in a drawing's name stands for: each drawing of such a name makes a skin of its own.</summary>
    string[] KeysOf(string drawing)
    {
        string path = Path.Combine(art, drawing + ".svg");
        int before = Path.GetFileName(path).IndexOf('*');
        if (before < 0) return [""];
        int after = Path.GetFileName(path).Length - before - 1;
        return [.. Files.In(Path.GetDirectoryName(path)!, Path.GetFileName(path))
            .Select(found => Path.GetFileName(found)[before..^after]).Order(StringComparer.Ordinal)];
    }

    Skin ReadSkin(JsonFile file, JsonProperty entry, string key, string drawing, List<Skin> others, HashSet<string>[] wanted)
    {
        Skin skin = new(entry.Name.Replace("*", key));
        if (entry.Value.TryGetProperty("like", out JsonElement other))
        {
            Skin like = others.Find(s => s.Name == other.GetString())
                ?? throw file.Fault(entry.Name, $"there is no skin \"{other}\" before it");
            foreach (Skin.Seat seat in like.Seats) skin.SetSeat(seat.Bone, seat.Position);
        }

        foreach (JsonProperty seat in Members(entry.Value, "seats")) skin.SetSeat(FindBone(file, entry.Name, seat.Name), Flip(seat.Value));
        HashSet<string> groups = GroupsOf(file, entry.Name, drawing);
        Vector2? pivot = entry.Value.TryGetProperty("pivot", out JsonElement point) ? Flip(point) : null;
        if (entry.Value.TryGetProperty("slots", out JsonElement chosen))
        {
            foreach (JsonProperty slot in chosen.EnumerateObject())
            {
                int number = FindSlot(file, entry.Name, slot.Name);
                foreach (JsonProperty picture in slot.Value.EnumerateObject()) Wear(number, picture.Name, picture.Value.GetString()!);
            }
        }
        else
        {
            for (int slot = 0; slot < slots.Length; slot++)
            {
                foreach (string group in groups.Where(g => wanted[slot].Contains(g) || wanted[slot].Contains(PartOf(g))))
                {
                    Wear(slot, group, group);
                }
            }

            // A part that looks the same from all sides is drawn once.
            foreach ((int slot, string? seen) in turns.SelectMany(turn => turn.Pictures))
            {
                if (seen is not null && !groups.Contains(seen) && groups.Contains(PartOf(seen))) Wear(slot, seen, PartOf(seen));
            }
        }

        if (skin.Entries.Count == 0) throw file.Fault(entry.Name, $"no slot shows anything of the drawing \"{drawing}\"");
        return skin;

        void Wear(int slot, string picture, string group)
        {
            if (!groups.Contains(group)) throw file.Fault(entry.Name, $"the drawing \"{drawing}\" has no group \"{group}\"");
            skin.Set(slot, picture, new Attachment($"{drawing}/{group}", pivot ?? RestOf(slots[slot].Bone, skin)));
        }

        static string PartOf(string variant) => variant.LastIndexOf('.') is > 0 and int dot ? variant[..dot] : variant;
    }

    /// <summary>What an animation shows must be there in one skin at least, or its name is misspelt.</summary>
    void CheckPictures(List<SkeletonAnimation> animations, Skin[] skins)
    {
        if (skins.Length == 0) return;
        foreach (SkeletonAnimation animation in animations)
        {
            foreach (SkeletonAnimation.PictureKeys keys in animation.Pictures)
            {
                string? missing = keys.Names.FirstOrDefault(
                    picture => picture is not null && skins.All(skin => skin.Find(keys.Slot, picture) is null));
                if (missing is null) continue;
                throw fileOf[animation.Name].Fault(
                    animation.Name, $"no skin has a picture \"{missing}\" for the slot \"{slots[keys.Slot].Name}\"");
            }
        }
    }

    /// <summary>The point of the drawing on which a bone lies: everything is drawn in place.</summary>
    Vector2 RestOf(int bone, Skin skin)
    {
        Matrix3x2 place = Matrix3x2.Identity;
        for (int b = bone; b >= 0; b = bones[b].Parent)
        {
            Skin.Seat? seat = skin.Seats.Where(s => s.Bone == b).Cast<Skin.Seat?>().FirstOrDefault();
            place *= Matrix3x2.CreateScale(bones[b].Scale) * Matrix3x2.CreateRotation(bones[b].Rotation * (MathF.PI / 180))
                * Matrix3x2.CreateTranslation(seat?.Position ?? bones[b].Position);
        }

        return place.Translation;
    }

    HashSet<string> GroupsOf(JsonFile file, string skin, string drawing)
    {
        if (drawings.TryGetValue(drawing, out HashSet<string>? groups)) return groups;
        string svg = Path.Combine(art, drawing + ".svg");
        if (!File.Exists(svg)) throw file.Fault(skin, $"there is no drawing \"{drawing}\"");
        return drawings[drawing] = [.. new SvgFile(svg).Groups.Where(g => !SvgFile.IsMark(g)).Select(SvgFile.NameOf)];
    }

    public int FindBone(JsonFile file, string user, string bone)
    {
        int number = Array.FindIndex(bones, b => b.Name == bone);
        return number >= 0 ? number : throw file.Fault(user, $"there is no bone \"{bone}\"");
    }

    public int FindSlot(JsonFile file, string user, string slot)
    {
        int number = Array.FindIndex(slots, s => s.Name == slot);
        return number >= 0 ? number : throw file.Fault(user, $"there is no slot \"{slot}\"");
    }

    /// <summary>The number of the turn that an animation names, or -1.</summary>
    public int FindTurn(JsonFile file, string user, JsonElement animation)
    {
        if (!animation.TryGetProperty("turn", out JsonElement turn) || turn.ValueKind == JsonValueKind.Null) return -1;
        int number = Array.FindIndex(turns, t => t.Name == turn.GetString());
        return number >= 0 ? number : throw file.Fault(user, $"there is no turn \"{turn}\"");
    }

    internal static IEnumerable<JsonProperty> Members(JsonElement of, string name) =>
        of.TryGetProperty(name, out JsonElement members) ? members.EnumerateObject() : [];
}
