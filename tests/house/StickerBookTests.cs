using Mollips;
using Mollips.StickerBook;
using Quillotar;

namespace Tests;

public sealed class StickerBookTests : HouseVisit
{
    static StickerBookPopUp Book => StickerBookPopUp.Instance!;

    static IEnumerable<StickerUI> Shown => Book.stickerHolderList.Where(static holder => holder.Owner.IsActive);

    [Fact]
    public void A_new_sticker_pops_in_when_its_page_is_seen_and_calls_until_somebody_looks_at_it()
    {
        SavedData.SetString("StickerStateData", "1;1|what;2|2;9|101;1|999;3");
        SavedData.SetInt("StickerBookButtonFlag", 1);
        Own(tutorialStage: 6);
        Enter();
        Tap(OnScreen(HouseUI.Instance!.stickerBookButton.Transform.Position));
        Wait(1.5f);
        Assert.StartsWith("1;2|2;0|", SavedData.GetString("StickerStateData"));
        Assert.Contains("|101;1|", SavedData.GetString("StickerStateData"));

        StickerUI cat = Book.stickerHolderList[0];
        Assert.NotEqual(1, cat.Transform.LocalScale.X);
        for (int tap = 0; tap < 4; tap++) Tap(OnScreen(cat.Transform.Position));
        Wait(1);
        Assert.True(Book.stickerPreview.Owner.IsActive);
        Assert.Equal("Cat", Book.previewDescription.Value);
        Assert.StartsWith("1;3|", SavedData.GetString("StickerStateData"));
        Tap(new Vector2(300, 300));
        Wait(1);
        Assert.False(Book.stickerPreview.Owner.IsActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Its_pages_turn_round_and_every_sticker_has_a_picture()
    {
        Own(tutorialStage: 6);
        Enter();
        Assert.All(ItemManager.Instance!.stickerList, static sticker => Assert.NotNull(sticker.sprite));
        Book.Open();
        Wait(1);
        int seen = 0;
        do
        {
            seen += Shown.Count();
            Book.ClickArrowNext();
            Wait(0.5f);
        }
        while (seen < ItemManager.Instance.stickerList.Count);
        Assert.Equal(ItemManager.Instance.stickerList.Count, seen);
        Book.ClickArrowPrev();
        Book.ClickArrowPrev();
        Book.Close();
        Wait(1);
        Assert.False(Book.Owner.IsActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_leaf_takes_the_old_stickers_along_and_brings_the_new_ones()
    {
        Own(tutorialStage: 6);
        Enter();
        List<StickerParameterSO> stickers = ItemManager.Instance!.stickerList;
        foreach (StickerParameterSO sticker in stickers) sticker.state = StickerState.Viewed;
        Book.Open();
        Wait(1);
        Book.ClickArrowNext();
        Wait(0.1f);
        Assert.Equal((0, 1), (PageOf(Book.leaf.holders, isLeft: false), PageOf(Book.stickerHolderList, isLeft: false)));
        Wait(0.15f);
        Assert.Equal((1, 0), (PageOf(Book.leaf.holders, isLeft: true), PageOf(Book.stickerHolderList, isLeft: true)));
        Wait(0.25f);
        Assert.Equal(1, PageOf(Book.stickerHolderList, isLeft: true));
        Assert.DoesNotContain(Book.leaf.holders, static holder => holder.Owner.IsActiveInHierarchy);

        int PageOf(List<StickerUI> holders, bool isLeft)
        {
            Sprite? shown = holders.First(holder => holder.Owner.IsActiveInHierarchy && holder.IsOnLeftPage == isLeft).stickerSlot.Sprite;
            return stickers.FindIndex(sticker => sticker.sprite == shown) / holders.Count;
        }
    }
}
