namespace Mollips;

/// <summary>What creatures say in their bubbles, and the catalogue of it.</summary>
public static class Emoticons
{
    public static EmoticonItem Milk { get; } = new("bottle");

    public static EmoticonItem Food { get; } = new("apple");

    public static EmoticonItem Sleep { get; } = new("sleep");

    public static EmoticonItem Grow { get; } = new("grow");

    public static EmoticonItem Love { get; } = new("heart");

    /// <summary>Makes the manager, for the scene that the game begins with.</summary>
    public static EmoticonManager AddManager() =>
        new SceneObject("emoticons").Add(new EmoticonManager { data = EmoticonManagerData.Instance ?? MakeCatalogue() });

    static EmoticonManagerData MakeCatalogue()
    {
        Artwork? bubbles = Resources.Drawing("ui/bubble");
        IEnumerable<Sprite> pictures = Resources.Drawing("ui/emoticons")?.Sprites ?? [];
        EmoticonManagerData catalogue = new()
        {
            emoticonDict = [.. pictures.Select(static picture => new DisplayKVP<Sprite?>(picture.Name, picture.Centred))],
            bubbles = [bubbles?.Sprite("bubble"), bubbles?.Sprite("bubble.grow")],
        };
        catalogue.Enable();
        return catalogue;
    }
}
