using Engine;

namespace Mollips;

/// <summary>The pictures that creatures show in their bubbles, by name, and the bubbles themselves.</summary>
public sealed class EmoticonManagerData : DataAsset
{
    public List<DisplayKVP<Sprite?>> emoticonDict = [];

    /// <summary>The plain bubble first.</summary>
    public List<Sprite?> bubbles = [];

    public static EmoticonManagerData? Instance { get => field == null ? null : field; private set; }

    public string[] Keys => [.. emoticonDict.Select(entry => entry.Key)];

    public Sprite? GetSprite(string name) => emoticonDict.Find(entry => entry.Key == name)?.Value;

    public bool SpriteExists(string name) => GetIndex(name) >= 0;

    public int GetIndex(string key) => emoticonDict.FindIndex(entry => entry.Key == key);

    /// <summary>A bubble by its number; the plain one when there is no such number.</summary>
    public Sprite? GetBubble(int index) => index > 0 && index < bubbles.Count ? bubbles[index] : bubbles.FirstOrDefault();

    protected override void OnEnabled()
    {
        if (Instance == null)
        {
            Instance = this;
            return;
        }

        Log.Error("Can't have multiple emoticon managers!");
        DestroyNow();
    }
}
