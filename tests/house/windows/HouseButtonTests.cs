using Mollips;
using Mollips.StickerBook;
using Quillotar;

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
        float place = bar.AnchoredPosition.X;
        house.EnableUI(false);
        Assert.Equal(corner, bar.WorldRect.X, 0.01f);

        // At the end of a story the camera is still close to it.
        Camera.Main!.Size /= 2;
        house.EnableUI(true);
        Assert.Equal(place, bar.AnchoredPosition.X, 0.1f);
    }

    /// <summary>The present that comes next with its arrow, the star on the mushroom, and the bottles.</summary>
    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1024, 768)]
    [InlineData(2100, 900)]
    [InlineData(800, 1200)]
    public void Nothing_lies_over_what_the_first_view_offers(int width, int height)
    {
        Screen.Resize(width, height);
        Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetInt("Currency_reward", 1);
        SavedData.SetString(GlobalConstants.MILK_MACHINE_TAG + "_unlocked", "1");
        Enter();
        Wait(1);
        ItemBox lamp = ItemManager.Instance!.GetItemBox(GlobalConstants.NURSERY_LAMP_TAG)!;
        Vector3[] offers =
        [
            lamp.GetStarPosition()!.Position, lamp.itemHint!.Transform.Position + new Vector3(0, 0.5f, 0), HousePlan.HidingPlaces[0].Place,
            House.babyFoodMachine!.Get<SkeletonRenderer>()!.BonePosition("bottle 3"),
        ];
        List<Graphic> covers = [];
        foreach (Vector3 offer in offers)
        {
            RayCaster.FindHits(OnScreen(offer), covers);
            Assert.Empty(covers);
            Assert.DoesNotContain(
                SceneObject.Find("edge markers")!.GetAllInChildren<ClickableUIHint>(),
                mark => Vector2.Distance(mark.Transform.Position.XY(), offer.XY()) < 1);
        }
    }

    [Theory]
    [InlineData(1024, 768, 56)]
    [InlineData(500, 281, 28)]
    [InlineData(720, 1280, 56)]
    public void A_small_finger_hits_the_buttons_in_every_window(int width, int height, float least)
    {
        Screen.Resize(width, height);
        Own(tutorialStage: 6);
        Enter();
        Rect button = HouseUI.Instance!.settingsButton.RectTransform.WorldRect;
        float pixels = (OnScreen(button.Max.At(0)) - OnScreen(button.Min.At(0))).X * Screen.PixelsPerPoint;
        Assert.InRange(pixels, least - 0.1f, least + 8);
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
