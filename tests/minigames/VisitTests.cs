using Mollips;
using Quillotar;

namespace Tests;

/// <summary>Every game from its door in the house and back, as a child plays it.</summary>
public sealed class VisitTests : HouseVisit
{
    [Theory]
    [InlineData(Minigame.PetsRacing)]
    [InlineData(Minigame.Drawing)]
    [InlineData(Minigame.HatDecoration)]
    [InlineData(Minigame.Golf)]
    [InlineData(Minigame.Jumper)]
    [InlineData(Minigame.Constructor)]
    public void A_visit_brings_stars_or_something_new(Minigame game)
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Unlocked_Minigames", "1;1|1;1|1;1|1;1|1;1|1;1");
        Enter();
        DoorLoadMinigame door = House.minigameDoors.Find(door => door.minigame == game)!;
        LookAt(door.Transform.Position.X);
        Tap(OnScreen(door.Transform.Position + new Vector3(0, 1.5f, 0)));
        WaitFor(static () => Scenes.ActiveName != SceneTransitionManager.HOUSE_SCENE_NAME);
        Games.Play(game);
        Assert.True(CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star) > 0);
        Assert.Equal(game is Minigame.Drawing or Minigame.HatDecoration ? 1 : 0, CraftedItemsManager.Instance!.craftedItems.Count);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(900, 1500)]
    [InlineData(1200, 900)]
    [InlineData(1360, 900)]
    [InlineData(1440, 900)]
    [InlineData(1600, 900)]
    [InlineData(2160, 900)]
    public void Whatever_can_be_pressed_is_whole_in_any_window(int width, int height)
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        Screen.Resize(width, height);
        Enter();
        HashSet<string> cutOff = [];
        int frames = 0;
        Finger.EachFrame = () =>
        {
            if (frames++ % 15 == 0 && Scenes.ActiveName != SceneTransitionManager.HOUSE_SCENE_NAME) cutOff.UnionWith(FindCutOff());
        };
        foreach (Minigame game in Enum.GetValues<Minigame>())
        {
            MinigameManager.Instance!.LoadMinigame(game, "", didMinigameRestart: false);
            WaitFor(static () => Scenes.ActiveName != SceneTransitionManager.HOUSE_SCENE_NAME);
            Games.Play(game);
        }

        Assert.Empty(cutOff);
    }

    [Theory]
    [InlineData("PetsRacing")]
    [InlineData("Drawing")]
    [InlineData("HatDecoration")]
    [InlineData("Golf")]
    [InlineData("JumperV3")]
    [InlineData("Constructor")]
    public void A_touch_that_meets_nothing_is_answered_at_once_and_a_button_answers_by_itself(string game)
    {
        Scenes.Load(game);
        Wait(1);
        Tap(new Vector2(20, 300));
        Assert.NotNull(SceneObject.Find("echo"));
        Wait(1.2f);
        Assert.Null(SceneObject.Find("echo"));
        Input.Began(1, new Vector2(80, 822));
        Wait(0.1f);
        Assert.Null(SceneObject.Find("echo"));
    }

    [Theory]
    [InlineData("PetsRacing")]
    [InlineData("JumperV3")]
    public void Whoever_often_turns_the_wheel_has_had_all_that_it_gives(string game)
    {
        Scenes.Load(game);
        Wait(0.2f);
        WheelPartData[] sectors = game == "JumperV3" ? Mollips.JumperV3.GameManager.Instance!.wheelPartsData
            : Mollips.PetsRacing.GameManager.Instance!.boosterController.wheelPartData;
        Assert.All(sectors, static sector => Assert.InRange(sector.amount, 0.1f, 0.8f));
    }

    /// <summary>What takes a press but is not wholly in the window. In lists that is as it should be: they scroll.</summary>
    static IEnumerable<string> FindCutOff()
    {
        List<Image> images = [];
        Scenes.FindAll(images);
        foreach (Image image in images)
        {
            SceneObject owner = image.Owner;
            if (!image.TakesPointer || image.Colour.A == 0 || owner.GetInParents<ScrollView>() is not null) continue;
            if (owner.GetInParents<IPointerPress>() is null || owner.GetInParents<Canvas>() is not { Plane: CanvasPlane.Camera } canvas) continue;
            Rect window = canvas.RectTransform.WorldRect, place = image.RectTransform.WorldRect;
            if (!window.Contains(place.Min) || !window.Contains(place.Max)) yield return $"{owner.Transform.Parent?.Owner.Name}/{owner.Name}";
        }
    }
}
