namespace Mollips;

/// <summary>The pictures that creatures show in their bubbles, by name, and the bubbles themselves.</summary>
public sealed class EmoticonManagerData() : Catalogue<EmoticonManagerData, Sprite?>("Can't have multiple emoticon managers!")
{
    public List<DisplayKVP<Sprite?>> emoticonDict = [];

    /// <summary>Movements that go with the pictures, by the same names.</summary>
    public List<DisplayKVP<Motion>> animClipDict = [];

    /// <summary>The plain bubble first.</summary>
    public List<Sprite?> bubbles = [];

    protected override List<DisplayKVP<Sprite?>> Entries => emoticonDict;

    public Sprite? GetSprite(string name) => Find(name)?.Value;

    public Motion? GetAnimClip(string name) => animClipDict.Find(entry => entry.Key == name)?.Value;

    public bool AnimClipExists(string name) => GetAnimClip(name) is not null;

    public bool SpriteExists(string name) => Find(name) is not null;

    public int GetIndex(string key) => emoticonDict.FindIndex(entry => entry.Key == key);

    /// <summary>A bubble by its number; the plain one when there is no such number.</summary>
    public Sprite? GetBubble(int index) => index > 0 && index < bubbles.Count ? bubbles[index] : bubbles.FirstOrDefault();
}
