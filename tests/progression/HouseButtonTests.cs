using Mollips;
using Mollips.StickerBook;

namespace Tests;

public sealed class HouseButtonTests : HouseVisit
{
    [Fact]
    public void The_star_bar_makes_room_for_the_sticker_book_and_comes_back()
    {
        Own(tutorialStage: 4);
        Enter();
        HouseUI house = HouseUI.Instance!;
        RectTransform bar = house.currencySlider.Owner.RectTransform;
        float corner = bar.WorldRect.X;
        house.stickerBookButton.Get<Button>()!.Clicked = static () => { };
        StickerBookPopUp.Instance!.SetStickerButtonFlag(1);
        house.EnableUI(true);
        Assert.Equal(0.25f, bar.WorldRect.X - house.stickerBookButton.RectTransform.WorldRect.Max.X, 0.01f);
        house.EnableUI(false);
        Assert.Equal(corner, bar.WorldRect.X, 0.01f);
    }

    [Theory]
    [InlineData(4, false, false)]
    [InlineData(5, true, false)]
    [InlineData(6, true, true)]
    public void Buttons_come_with_what_the_player_has_learnt(int stage, bool minigames, bool decorate)
    {
        Own(stage);
        Enter();
        HouseUI house = HouseUI.Instance!;
        Assert.Equal(
            (minigames, decorate, true), (house.minigamesButton.IsActive, house.decorateButton.IsActive, house.settingsButton.IsActive));
    }
}
