namespace Engine;

/// <summary>What a skeleton wears: for slots and picture names the pictures themselves, in order, and seats for bones.</summary>
public sealed class Skin(string name)
{
    readonly List<Entry> entries = [];
    readonly List<Seat> seats = [];

    public string Name => name;

    /// <summary>In the order in which they were put in; a picture that replaces another takes its place.</summary>
    public IReadOnlyList<Entry> Entries => entries;

    /// <summary>Bones that sit elsewhere while this skin is worn.</summary>
    public IReadOnlyList<Seat> Seats => seats;

    /// <summary>Puts another skin on top: its pictures and seats win.</summary>
    public void Add(Skin other)
    {
        foreach (Entry entry in other.entries) Set(entry.Slot, entry.Picture, entry.Attachment);
        foreach (Seat seat in other.seats) SetSeat(seat.Bone, seat.Position);
    }

    public void Set(int slot, string picture, Attachment attachment)
    {
        int at = IndexOf(slot, picture);
        if (at < 0) entries.Add(new Entry(slot, picture, attachment));
        else entries[at] = new Entry(slot, picture, attachment);
    }

    public Attachment? Find(int slot, string picture)
    {
        int at = IndexOf(slot, picture);
        return at < 0 ? null : entries[at].Attachment;
    }

    public void SetSeat(int bone, Vector2 position)
    {
        int at = seats.FindIndex(s => s.Bone == bone);
        if (at < 0) seats.Add(new Seat(bone, position));
        else seats[at] = new Seat(bone, position);
    }

    int IndexOf(int slot, string picture)
    {
        for (int i = 0; i < entries.Count; i++)
        {
            if (entries[i].Slot == slot && entries[i].Picture == picture) return i;
        }

        return -1;
    }

    /// <param name="Picture">The name under which slots and animations ask for it.</param>
    public readonly record struct Entry(int Slot, string Picture, Attachment Attachment);

    public readonly record struct Seat(int Bone, Vector2 Position);
}
