using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>The packed form of a skeleton: rows of plain numbers, which load as they lie.</summary>
public static class SkeletonFile
{
    /// <summary>"QSK2": every packed skeleton of this version begins with it.</summary>
    const int Mark = 0x324B5351;

    public static byte[] Write(SkeletonData data)
    {
        using MemoryStream stream = new();
        using Writer file = new(stream);
        file.Write(Mark);
        file.WriteText(data.Name);
        file.Write(data.Scale);
        file.Write(data.Mix);
        file.WriteEach(data.Bones, bone =>
        {
            file.WriteText(bone.Name);
            file.Write(bone.Parent);
            file.Write(bone.IsLopsided ? 1 : 0);
            file.WriteRow<Vector2>([bone.Position, new Vector2(bone.Rotation, 0), bone.Scale, bone.Shear]);
        });
        file.WriteEach(data.Slots, slot =>
        {
            file.WriteText(slot.Name);
            file.Write(slot.Bone);
            file.WriteText(slot.Picture);
            file.WriteRow<Colour>([slot.Colour]);
        });
        file.WriteEach(data.Turns, turn =>
        {
            file.WriteText(turn.Name);
            file.WriteRow<Vector2>(turn.Moves);
            file.WriteRow<float>(turn.Rotations);
            file.WriteRow<Vector2>(turn.Scales);
            file.WriteEach(turn.Pictures, picture =>
            {
                file.Write(picture.Slot);
                file.WriteText(picture.Name);
            });
        });
        file.WriteEach(data.Skins, skin =>
        {
            file.WriteText(skin.Name);
            file.WriteRow<Skin.Seat>([.. skin.Seats]);
            file.WriteEach(skin.Entries, entry =>
            {
                file.Write(entry.Slot);
                file.WriteText(entry.Picture);
                file.WriteText(entry.Attachment.Path);
                file.WriteRow<Vector2>([entry.Attachment.Pivot]);
            });
        });
        file.WriteEach(data.Animations, animation =>
        {
            file.WriteText(animation.Name);
            file.Write(animation.Duration);
            file.Write(animation.Loops ? 1 : 0);
            file.Write(animation.Turn);

            // One that is another seen from elsewhere shares its keys.
            int like = Array.FindIndex(data.Animations, a => ReferenceEquals(a.Pieces, animation.Pieces));
            bool isOwn = ReferenceEquals(data.Animations[like], animation);
            file.Write(isOwn ? -1 : like);
            if (isOwn) WriteKeys(file, animation);
        });
        file.Flush();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">It is damaged or of another version.</exception>
    public static SkeletonData Read(ReadOnlySpan<byte> bytes)
    {
        try
        {
            Reader file = new(bytes);
            return Read(ref file);
        }
        catch (Exception e) when (e is ArgumentException or IndexOutOfRangeException or OverflowException)
        {
            throw new InvalidDataException("The packed skeleton is damaged: build the assets again.", e);
        }
    }

    static void WriteKeys(Writer file, SkeletonAnimation animation)
    {
        file.WriteRow<SkeletonAnimation.Channel>(animation.Channels);
        file.WriteRow<float>(animation.Times);
        file.WriteRow<SkeletonAnimation.Piece>(animation.Pieces);
        file.WriteEach(animation.Pictures, keys =>
        {
            file.Write(keys.Slot);
            file.WriteRow<float>(keys.Times);
            file.WriteEach(keys.Names, file.WriteText);
        });
        file.WriteEach(animation.Orders, key =>
        {
            file.Write(key.Time);
            file.WriteRow<int>(key.Slots ?? []);
        });
        file.WriteEach(animation.Events, e =>
        {
            file.Write(e.Time);
            file.WriteText(e.Name);
            file.Write(e.WholeNumber);
            file.Write(e.Number);
            file.WriteText(e.Text);
        });
    }

    static SkeletonData Read(ref Reader file)
    {
        if (file.Int() != Mark) throw new InvalidDataException("This is no packed skeleton of this version: build the assets again.");
        string name = file.Text()!;
        float scale = file.Float(), mix = file.Float();
        Bone[] bones = new Bone[file.Int()];
        for (int i = 0; i < bones.Length; i++)
        {
            string bone = file.Text()!;
            int parent = file.Int();
            bool isLopsided = file.Int() == 1;
            Vector2[] v = file.Row<Vector2>();
            bones[i] = new Bone(bone, parent, v[0], v[1].X, v[2], v[3], isLopsided);
        }

        SkeletonSlot[] slots = new SkeletonSlot[file.Int()];
        for (int i = 0; i < slots.Length; i++)
        {
            slots[i] = new SkeletonSlot(file.Text()!, file.Int(), file.Text(), file.Row<Colour>()[0]);
        }

        Turn[] turns = new Turn[file.Int()];
        for (int i = 0; i < turns.Length; i++)
        {
            string turn = file.Text()!;
            Vector2[] moves = file.Row<Vector2>();
            float[] rotations = file.Row<float>();
            Vector2[] scales = file.Row<Vector2>();
            Turn.Picture[] pictures = new Turn.Picture[file.Int()];
            for (int p = 0; p < pictures.Length; p++) pictures[p] = new Turn.Picture(file.Int(), file.Text());
            turns[i] = new Turn(turn, moves, rotations, scales, pictures);
        }

        Skin[] skins = new Skin[file.Int()];
        for (int i = 0; i < skins.Length; i++)
        {
            Skin skin = skins[i] = new Skin(file.Text()!);
            foreach (Skin.Seat seat in file.Row<Skin.Seat>()) skin.SetSeat(seat.Bone, seat.Position);
            int count = file.Int();
            for (int e = 0; e < count; e++) skin.Set(file.Int(), file.Text()!, new Attachment(file.Text()!, file.Row<Vector2>()[0]));
        }

        SkeletonAnimation[] animations = new SkeletonAnimation[file.Int()];
        for (int i = 0; i < animations.Length; i++) animations[i] = ReadAnimation(ref file, animations);
        return new SkeletonData
        {
            Name = name,
            Scale = scale,
            Mix = mix,
            Bones = bones,
            Slots = slots,
            Turns = turns,
            Skins = skins,
            Animations = animations,
        };
    }

    static SkeletonAnimation ReadAnimation(ref Reader file, SkeletonAnimation[] before)
    {
        string name = file.Text()!;
        float duration = file.Float();
        bool loops = file.Int() == 1;
        int turn = file.Int(), like = file.Int();
        SkeletonAnimation? other = like >= 0 ? before[like] : null;

        // In the order in which they lie in the file.
        return new SkeletonAnimation
        {
            Name = name,
            Duration = duration,
            Loops = loops,
            Turn = turn,
            Channels = other?.Channels ?? file.Row<SkeletonAnimation.Channel>(),
            Times = other?.Times ?? file.Row<float>(),
            Pieces = other?.Pieces ?? file.Row<SkeletonAnimation.Piece>(),
            Pictures = other?.Pictures ?? ReadPictures(ref file),
            Orders = other?.Orders ?? ReadOrders(ref file),
            Events = other?.Events ?? ReadEvents(ref file),
        };
    }

    static SkeletonAnimation.PictureKeys[] ReadPictures(ref Reader file)
    {
        SkeletonAnimation.PictureKeys[] pictures = new SkeletonAnimation.PictureKeys[file.Int()];
        for (int i = 0; i < pictures.Length; i++)
        {
            int slot = file.Int();
            float[] at = file.Row<float>();
            string?[] names = new string?[file.Int()];
            for (int n = 0; n < names.Length; n++) names[n] = file.Text();
            pictures[i] = new SkeletonAnimation.PictureKeys(slot, at, names);
        }

        return pictures;
    }

    static SkeletonAnimation.OrderKey[] ReadOrders(ref Reader file)
    {
        SkeletonAnimation.OrderKey[] orders = new SkeletonAnimation.OrderKey[file.Int()];
        for (int i = 0; i < orders.Length; i++)
        {
            float at = file.Float();
            int[] order = file.Row<int>();
            orders[i] = new SkeletonAnimation.OrderKey(at, order.Length == 0 ? null : order);
        }

        return orders;
    }

    static SkeletonEvent[] ReadEvents(ref Reader file)
    {
        SkeletonEvent[] events = new SkeletonEvent[file.Int()];
        for (int i = 0; i < events.Length; i++)
        {
            events[i] = new SkeletonEvent(file.Float(), file.Text()!, file.Int(), file.Float(), file.Text()!);
        }

        return events;
    }

    /// <summary>Texts are written in full the first time and by their number from then on.</summary>
    sealed class Writer(Stream stream) : BinaryWriter(stream)
    {
        readonly Dictionary<string, int> numbers = [];

        public void WriteText(string? text)
        {
            if (text is null)
            {
                Write(-1);
            }
            else if (numbers.TryGetValue(text, out int number))
            {
                Write(number);
            }
            else
            {
                Write(numbers.Count);
                numbers.Add(text, numbers.Count);
                byte[] bytes = Encoding.UTF8.GetBytes(text);
                Write(bytes.Length);
                Write(bytes);
            }
        }

        public void WriteRow<T>(ReadOnlySpan<T> row) where T : unmanaged
        {
            Write(row.Length);
            Write(MemoryMarshal.AsBytes(row));
        }

        public void WriteEach<T>(IReadOnlyCollection<T> all, Action<T> write)
        {
            Write(all.Count);
            foreach (T one in all) write(one);
        }
    }

    ref struct Reader(ReadOnlySpan<byte> bytes)
    {
        readonly List<string> texts = [];
        ReadOnlySpan<byte> rest = bytes;

        public int Int() => MemoryMarshal.Read<int>(Take(4));

        public float Float() => MemoryMarshal.Read<float>(Take(4));

        public string? Text()
        {
            int number = Int();
            if (number < 0) return null;
            if (number == texts.Count) texts.Add(Encoding.UTF8.GetString(Take(Int())));
            return texts[number];
        }

        public T[] Row<T>() where T : unmanaged
        {
            int count = Int();
            return MemoryMarshal.Cast<byte, T>(Take(checked(count * Unsafe.SizeOf<T>()))).ToArray();
        }

        ReadOnlySpan<byte> Take(int count)
        {
            ReadOnlySpan<byte> taken = rest[..count];
            rest = rest[count..];
            return taken;
        }
    }
}
