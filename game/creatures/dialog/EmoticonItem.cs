namespace Mollips;

/// <summary>A picture for a bubble, by its name in the catalogue.</summary>
public sealed class EmoticonItem(string name)
{
    Sprite? sprite;
    Motion? animClip;

    public string Name => name;

    public Sprite? Sprite => sprite ??= EmoticonManager.Instance?.Data.GetSprite(name);

    public Motion? AnimClip => animClip ??= EmoticonManager.Instance?.Data.GetAnimClip(name);
}
