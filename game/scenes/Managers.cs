using Mollips.Shows;
using Quillotar;

namespace Mollips;

/// <summary>The managers that stay for the whole run. Those of a second visit find the first ones and go.</summary>
static class Managers
{
    public static void Build()
    {
        Sounds.AddManager();
        SceneTransitionTemplate.Build();
        new SceneObject("game").Add<GameManager>();
        new SceneObject("shows").Add(new TestAdsController { test_ad_prefab = ShowTemplate.Template });
        new SceneObject("sign for parents").Add<NotSavedSign>();
        new SceneObject("timers").Add<TimerManager>();
        new SceneObject("windows").Add<UIManager>();
        new SceneObject("remembered").Add<SavedInfoManager>();
        new SceneObject("minigames").Add<MinigameManager>();
        new SceneObject("minigame doors").Add(new MinigameDoors
        {
            minigameUnlockSO = [.. HousePlan.Doors.Select(static door => new MinigameUnlockAsset
            {
                minigame = door.Minigame,
                activeAfterStorytime = new StoryTimeItem { name = door.Story },
            })],
        });
        AnimalManagerData creatures = AnimalManagerData.Instance ?? CreatureCatalogue.Make();
        creatures.Enable();
        new SceneObject("creatures").Add(new AnimalManager { data = creatures });
        Emoticons.AddManager();
        Currencies.Data.Enable();
        new SceneObject("currencies").Add<CurrencyManager>();
        new SceneObject("crafted items").Add(new CraftedItemsManager { creatures = [.. creatures.animalDict.Select(static creature => creature.Key)] });
        FoodItemManager.Add();
        new SceneObject("house manager").Add<HouseManager>();
        new SceneObject("cheats").Add<DebugTab>();
        new SceneObject("reports").Add<PlayReports>();
        new SceneObject("surprises").Add(new HiddenRewardsManager
        {
            _hiddenRewardsData = [.. HousePlan.HidingPlaces.Select(static place => new HiddenRewardScriptableObject
            {
                name = place.Name,
                RewardItem = new CurrencyItem(Currencies.Star),
                RewardPos = place.Place,
                SelectedSlideInLocation = place.From,
                UseItemTagAsConstraint = place.Tag != "",
                ItemTag = place.Tag,
            })],
        });
    }
}
