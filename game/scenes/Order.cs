using Quillotar;
using Quillotar.DeepLinking;
using Quillotar.Utils.Debug.Console;
using Quillotar.VexaPulsePackage;

namespace Mollips;

/// <summary>Who wakes, starts and updates before whom. Lower numbers come first; what is not named has 0.</summary>
public static class Order
{
    public static void Fill()
    {
        // The kit.
        OrderTable.Set<Quillotar.Quillotar>(wake: -100);
        OrderTable.Set<VexaPulseWrapper>(wake: -95);
        OrderTable.Set<FileWrapper>(wake: -90);
        OrderTable.Set<VexaTools>(wake: -90);
        OrderTable.Set<DeepLinkingManager>(wake: -90);

        // While the console is open, nobody after it feels a finger.
        OrderTable.Set<DebugConsole>(wake: -80, update: -200);

        // Managers that stay for the whole run.
        OrderTable.Set<SoundManager>(wake: -70);
        OrderTable.Set<SceneTransitionManager>(wake: -70);
        OrderTable.Set<GameManager>(wake: -60);
        OrderTable.Set<TimerManager>(wake: -60);
        OrderTable.Set<UIManager>(wake: -60);
        OrderTable.Set<AnimalManager>(wake: -50);
        OrderTable.Set<CurrencyManager>(wake: -50);
        OrderTable.Set<CraftedItemsManager>(wake: -50);
        OrderTable.Set<MinigameManager>(wake: -50);
        OrderTable.Set<MinigameDoors>(wake: -50);

        // Every scene.
        OrderTable.Set<TouchControls>(update: -100);
        OrderTable.Set<UserInterfaceBase>(start: -50);
        OrderTable.Set<HouseUI>(start: -50);
        OrderTable.Set<Parallax>(lateUpdate: 10);
        OrderTable.Set<Golf.Backdrop>(lateUpdate: 10);

        // Minigames: everything in them asks their manager.
        OrderTable.Set<BaseMinigameController>(wake: -30, start: -10);

        // The house.
        OrderTable.Set<HouseController>(wake: -30, start: 10);
        OrderTable.Set<ItemManager>(wake: -30, start: 20);
        OrderTable.Set<RoomData>(wake: -25);
        OrderTable.Set<TutorialManager>(wake: -20);
        OrderTable.Set<MPMManager>(wake: -20);
        OrderTable.Set<EggBox>(start: 5);
        OrderTable.Set<DoorLoadMinigame>(start: 20);
        OrderTable.Set<HouseDrawingsController>(start: 20);
        OrderTable.Set<HintManager>(wake: -20);
        OrderTable.Set<DecorateMode.DecorationController>(wake: -20);
        OrderTable.Set<CameraController>(wake: -20, start: -30);
        OrderTable.Set<StoryTimeManager>(start: -20);
        OrderTable.Set<AIScenarioSequencer>(start: 30);
        OrderTable.Set<GrownAnimal>(lateUpdate: -10);

        // The building site: its map asks the game's state, and its strip is filled by the first level.
        OrderTable.Set<ConstructorMinigame.SiteView>(wake: -40);

        // The race.
        OrderTable.Set<PetsRacing.GameManager>(wake: -30);
        OrderTable.Set<PetsRacing.LevelGenerator>(wake: -20);
    }
}
