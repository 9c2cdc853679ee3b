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
}
