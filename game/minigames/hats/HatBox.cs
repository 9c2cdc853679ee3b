namespace Mollips.HatDecoration;

/// <summary>All hats and stickers there are.</summary>
public static class HatBox
{
    static readonly (string Drawing, string[] Sprites)[] drawings =
    [
        ("animals", ["chick", "ladybird", "butterfly", "frog", "bee", "snail", "mouse"]),
        ("buttons", ["flower", "star", "heart", "round"]),
        ("fruit", ["strawberry", "cherries", "lemon", "melon", "blueberries", "banana"]),
        ("ribbons", ["coral", "lilac", "rosette", "garland"]),
        ("pearls", ["string", "gem", "pearl", "drop"]),
        ("flowers", ["sunflower", "daisy", "rose", "tulip", "bell", "clover", "blossom"]),
        ("badges", ["paw", "star", "moon", "sun"]),
        ("feathers", ["sky", "coral", "leaf", "peacock"]),
    ];

    /// <summary>Saved hats know their place in this list: new ones go to its end.</summary>
    public static IReadOnlyList<HatInfo> Hats { get; } =
    [
        Hat("top-hat", 0.83f), Hat("party-hat", 0.76f), Hat("crown", 0.7f), Hat("wizard-hat", 0.83f),
        Hat("sun-hat", 0.96f), Hat("bobble-hat", 0.38f), Hat("cook-hat", 0.76f), Hat("captain-hat", 0.57f),
        Hat("cupcake-hat", 0.7f), Hat("melon-hat", 0.38f), Hat("propeller-cap", 0.45f), Hat("viking-hat", 0.45f),
    ];

    /// <summary>One of each drawing by turns, so that every screenful has something of everything.</summary>
    public static IReadOnlyList<StickerInfo> Stickers { get; } =
    [
        .. Enumerable.Range(0, drawings.Max(static drawing => drawing.Sprites.Length)).SelectMany(static turn => drawings
            .Where(drawing => turn < drawing.Sprites.Length)
            .Select(drawing => new StickerInfo($"{drawing.Drawing}/{drawing.Sprites[turn]}"))),
    ];

    static HatInfo Hat(string drawing, float height) => new(drawing, new Vector3(0, height, 0));
}
