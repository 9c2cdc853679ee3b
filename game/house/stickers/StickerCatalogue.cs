namespace Mollips.StickerBook;

/// <summary>The stickers of the player's book, with what earns them.</summary>
static class StickerCatalogue
{
    /// <summary>Far above the numbers of creatures, and of stories: they are saved.</summary>
    const int FirstStorySticker = 100, FirstGiftSticker = 201;

    /// <summary>
    /// Stickers for everybody, with their drawings: they fill the last page of the book. An ad opens the brightest ones. New ones come last,
    /// as stickers are saved by their place here.
    /// </summary>
    static readonly (string Drawing, string Name, bool IsForAd)[] giftStickers =
    [
        ("party/balloons", "Balloons", true), ("party/cake", "Cake", true), ("party/ice-cream", "Ice cream", false),
        ("sky/rainbow", "Rainbow", true), ("sky/rocket", "Rocket", true), ("garden/kite", "Kite", false), ("garden/snail", "Snail", false),
        ("garden/butterfly", "Butterfly", true), ("rain/whale", "Whale", true), ("rain/umbrella", "Umbrella", false),
        ("rain/cocoa", "Cocoa", false),
    ];

    /// <summary>One for every creature, one for every story, and gifts: for an ad each, or free where there are none.</summary>
    public static List<StickerParameterSO> Make() =>
    [
        .. AnimalManagerData.Instance!.animalDict.Select(static (animal, index) => new StickerParameterSO
        {
            id = index + 1,
            key = animal.Key,
            description = char.ToUpperInvariant(animal.Key[0]) + animal.Key[1..],
            unlockRequirement = UnlockRequirement.Animal,
            sprite = Resources.Sprite($"stickers/friends/{animal.Key}/sticker"),
        }),
        .. StoryTimeManagerData.Instance!.storyTimeDict.Where(static story => story.Value.isLive).Select(static story => new StickerParameterSO
        {
            id = FirstStorySticker + StoryTimeManager.ParseStoryNumberFromKey(story.Key),
            key = story.Key,
            description = story.Key[(story.Key.IndexOf(' ') + 1)..],
            unlockRequirement = UnlockRequirement.StoryTime,
            sprite = story.Value.flowName == "" ? null : Resources.Sprite($"stickers/stories/{story.Value.flowName}/sticker"),
        }),
        .. giftStickers.Select(static (gift, index) => new StickerParameterSO
        {
            id = FirstGiftSticker + index,
            description = gift.Name,
            unlockRequirement = UnlockRequirement.Ad,
            state = gift.IsForAd ? StickerState.Empty : StickerState.Collected,
            sprite = Resources.Sprite("stickers/gifts/" + gift.Drawing),
        }),
    ];
}
