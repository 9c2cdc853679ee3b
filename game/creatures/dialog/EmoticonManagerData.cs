using Engine;

namespace Mollips;

/// <summary>The pictures that creatures show in their bubbles, by name, and the bubbles themselves.</summary>
public sealed class EmoticonManagerData : DataAsset
{
    public List<DisplayKVP<Sprite?>> emoticonDict = [];

    /// <summary>Movements that go with the pictures, by the same names.</summary>
    public List<DisplayKVP<Motion>> animClipDict = [];

    /// <summary>The plain bubble first.</summary>
    public List<Sprite?> bubbles = [];

    string[]? keys;

    /// <summary>The catalogue is there, or has changed.</summary>
    public static event Action? ValuesUpdated;

    public static EmoticonManagerData? Instance { get => field == null ? null : field; private set; }

    public string[] Keys => keys ??= [.. emoticonDict.Select(entry => entry.Key)];

    /// <summary>To be called when the catalogue has changed.</summary>
    public void Update()
    {
        keys = null;
        ValuesUpdated?.Invoke();
    }

    public Sprite? GetSprite(string name) => emoticonDict.Find(entry => entry.Key == name)?.Value;

    public Motion? GetAnimClip(string name) => animClipDict.Find(entry => entry.Key == name)?.Value;

    public bool AnimClipExists(string name) => GetAnimClip(name) is not null;

    public bool SpriteExists(string name) => GetIndex(name) >= 0;

    public int GetIndex(string key) => emoticonDict.FindIndex(entry => entry.Key == key);

    /// <summary>A bubble by its number; the plain one when there is no such number.</summary>
    public Sprite? GetBubble(int index) => index > 0 && index < bubbles.Count ? bubbles[index] : bubbles.FirstOrDefault();

    protected override void OnEnabled()
    {
        if (Instance == null)
        {
            Instance = this;
            Update();
            return;
        }

        Log.Error("Can't have multiple emoticon managers!");
        DestroyNow();
    }
}
