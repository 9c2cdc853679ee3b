using System.Text.Json;
using Engine;

namespace Bake;

/// <summary>One animation as people write it; its eased keys become pieces of cubic curves.</summary>
public sealed class AnimationSource(SkeletonSource skeleton, JsonFile file, string name)
{
    readonly List<SkeletonAnimation.Channel> channels = [];
    readonly List<float> times = [];
    readonly List<SkeletonAnimation.Piece> pieces = [];
    float duration;
    bool loops;

    public SkeletonAnimation Read(JsonElement source)
    {
        duration = source.GetProperty("duration").GetSingle();
        loops = source.GetProperty("loop").GetBoolean();
        foreach (JsonProperty bone in SkeletonSource.Members(source, "bones"))
        {
            int number = skeleton.FindBone(file, name, bone.Name);
            foreach (JsonProperty track in bone.Value.EnumerateObject()) ReadMove(number, bone.Name, track);
        }

        foreach (JsonProperty slot in SkeletonSource.Members(source, "colours"))
        {
            int value = (skeleton.Bones.Count + skeleton.FindSlot(file, name, slot.Name)) * 4;
            List<(Key Key, Colour Colour)> keys =
                [.. slot.Value.EnumerateArray().Select(k => (new Key(k), Colour.Parse(k[1].GetString()!)))];
            AddChannel(
                value + SkeletonData.Value.RedGreen, slot.Name, [.. keys.Select(k => k.Key with { Value = new(k.Colour.R, k.Colour.G) })]);
            AddChannel(
                value + SkeletonData.Value.BlueAlpha, slot.Name, [.. keys.Select(k => k.Key with { Value = new(k.Colour.B, k.Colour.A) })]);
        }

        return new SkeletonAnimation
        {
            Name = name,
            Duration = duration,
            Loops = loops,
            Turn = skeleton.FindTurn(file, name, source),
            Channels = [.. channels],
            Times = [.. times],
            Pieces = [.. pieces],
            Pictures = [.. SkeletonSource.Members(source, "slots").Select(ReadPictures)],
            Orders = source.TryGetProperty("order", out JsonElement orders) ? [.. orders.EnumerateArray().Select(ReadOrder)] : [],
            Events = source.TryGetProperty("events", out JsonElement events)
                ? [.. events.EnumerateArray().Select(ReadEvent).OrderBy(e => e.Time)] : [],
        };
    }

    void ReadMove(int bone, string boneName, JsonProperty track)
    {
        (int value, Vector2 flip) = track.Name switch
        {
            "translate" => (SkeletonData.Value.Move, new Vector2(1, -1)),
            "rotate" => (SkeletonData.Value.Rotation, new Vector2(-1, 0)),
            "scale" => (SkeletonData.Value.Scale, Vector2.One),
            "shear" => (SkeletonData.Value.Shear, -Vector2.One),
            _ => throw file.Fault(name, $"a bone cannot \"{track.Name}\""),
        };
        bool isAngle = value == SkeletonData.Value.Rotation;
        Key[] keys = [.. track.Value.EnumerateArray().Select(key =>
            new Key(key) { Value = new Vector2(key[1].GetSingle(), isAngle ? 0 : key[2].GetSingle()) * flip })];
        AddChannel((bone * 4) + value, boneName, keys);
    }

    void AddChannel(int value, string owner, Key[] keys)
    {
        channels.Add(new SkeletonAnimation.Channel(value, times.Count));
        if (keys[0].Time > 0) keys = [keys[0] with { Time = 0, Ease = "step" }, .. keys];
        for (int i = 0; i < keys.Length; i++)
        {
            if (keys[i].Time > duration + 0.0001f) throw file.Fault(name, $"\"{owner}\" has a key at {keys[i].Time} s, after the end");
            if (i > 0 && keys[i].Time < keys[i - 1].Time)
            {
                throw file.Fault(name, $"the key of \"{owner}\" at {keys[i].Time} s comes too late");
            }

            times.Add(keys[i].Time);
            pieces.Add(i == keys.Length - 1 ? new SkeletonAnimation.Piece(keys[i].Value) : MakePiece(keys, i, owner));
        }

        times.Add(float.PositiveInfinity);
        pieces.Add(default);
    }

    SkeletonAnimation.Piece MakePiece(Key[] keys, int i, string owner)
    {
        Vector2 from = keys[i].Value, way = keys[i + 1].Value - from;
        float d = keys[i + 1].Time - keys[i].Time;
        if (d <= 0) return new SkeletonAnimation.Piece(from);
        switch (keys[i].Ease)
        {
            case "smooth": return new SkeletonAnimation.Piece(from, default, 3 * way / (d * d), -2 * way / (d * d * d));
            case "linear": return new SkeletonAnimation.Piece(from, way / d);
            case "in": return new SkeletonAnimation.Piece(from, default, way / (d * d));
            case "out": return new SkeletonAnimation.Piece(from, 2 * way / d, -way / (d * d));
            case "step": return new SkeletonAnimation.Piece(from);
            case "flow":
                Vector2 p = SpeedAt(keys, i), q = SpeedAt(keys, i + 1);
                return new SkeletonAnimation.Piece(
                    from, p, (3 * way / (d * d)) - (((2 * p) + q) / d), (-2 * way / (d * d * d)) + ((p + q) / (d * d)));
            default: throw file.Fault(name, $"\"{owner}\" has a key with the unknown ease \"{keys[i].Ease}\"");
        }
    }

    /// <summary>How fast a flowing track passes a key: between the speeds before and after, 0 where it turns round.</summary>
    Vector2 SpeedAt(Key[] keys, int i)
    {
        int last = keys.Length - 1;
        bool goesOn = loops && keys[last].Time > keys[0].Time;
        if ((i == 0 || i == last) && !goesOn) return default;
        Vector2 before = i > 0 ? Speed(keys[i - 1], keys[i]) : Speed(keys[last - 1], keys[last]);
        Vector2 after = i < last ? Speed(keys[i], keys[i + 1]) : Speed(keys[0], keys[1]);
        return new Vector2(Between(before.X, after.X), Between(before.Y, after.Y));

        static Vector2 Speed(Key a, Key b) => (b.Value - a.Value) / (b.Time > a.Time ? b.Time - a.Time : 1);
        static float Between(float p, float q) => p * q > 0 ? 2 * p * q / (p + q) : 0;
    }

    SkeletonAnimation.PictureKeys ReadPictures(JsonProperty slot)
    {
        JsonElement[] keys = [.. slot.Value.EnumerateArray()];
        return new SkeletonAnimation.PictureKeys(
            skeleton.FindSlot(file, name, slot.Name), [.. keys.Select(k => k[0].GetSingle())], [.. keys.Select(k => k[1].GetString())]);
    }

    /// <summary>[time, {"slot": "the one it comes to lie right before"}], or [time, null] for the order at rest.</summary>
    SkeletonAnimation.OrderKey ReadOrder(JsonElement key)
    {
        if (key[1].ValueKind == JsonValueKind.Null) return new SkeletonAnimation.OrderKey(key[0].GetSingle(), null);
        List<int> order = [.. Enumerable.Range(0, skeleton.Slots.Count)];
        foreach (JsonProperty move in key[1].EnumerateObject())
        {
            int slot = skeleton.FindSlot(file, name, move.Name);
            order.Remove(slot);
            order.Insert(order.IndexOf(skeleton.FindSlot(file, name, move.Value.GetString()!)) + 1, slot);
        }

        return new SkeletonAnimation.OrderKey(key[0].GetSingle(), [.. order]);
    }

    /// <summary>[time, "name"], with a number or a text behind it where the game needs one.</summary>
    SkeletonEvent ReadEvent(JsonElement source)
    {
        float time = source[0].GetSingle();
        if (time > duration + 0.0001f) throw file.Fault(name, $"the event \"{source[1]}\" comes after the end");
        JsonElement more = source.GetArrayLength() > 2 ? source[2] : default;
        float number = more.ValueKind == JsonValueKind.Number ? more.GetSingle() : 0;
        return new SkeletonEvent(
            time, source[1].GetString()!, (int)number, number, more.ValueKind == JsonValueKind.String ? more.GetString()! : "");
    }

    readonly record struct Key(float Time, Vector2 Value, string Ease)
    {
        public Key(JsonElement key)
            : this(key[0].GetSingle(), default, EaseOf(key[key.GetArrayLength() - 1])) { }

        /// <summary>What stands last may also be a colour or a number.</summary>
        static string EaseOf(JsonElement last) =>
            last.ValueKind == JsonValueKind.String && !last.GetString()!.StartsWith('#') ? last.GetString()! : "smooth";
    }
}
