using Quillotar;
using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>Lets one adult call the player to the door of the first minigame, once the first story has been played.</summary>
public sealed class AIScenarioSequencer : Component
{
    /// <summary>An object with a <see cref="TutorialAIS"/>.</summary>
    public required Template tutorialSequence;

    public static AIScenarioSequencer? Instance { get => field.Living(); private set; }

    public override void Call(string method)
    {
        if (method == nameof(StartTutorialSequence)) StartTutorialSequence();
        else base.Call(method);
    }

    protected override void Wake()
    {
        Instance = this;
        TutorialManager.OnTutorialProgress += OnTutorialProgress;
        HouseController.OnHouseControllerLoad += OnHouseLoaded;
    }

    protected override void OnDestroyed()
    {
        TutorialManager.OnTutorialProgress -= OnTutorialProgress;
        HouseController.OnHouseControllerLoad -= OnHouseLoaded;
        AnimalManager.OnAnimalStateChanged -= OnAnimalStateChanged;
    }

    /// <summary>Chooses the creature: the first one of the game, if it has grown up. Without any adult it waits for one.</summary>
    void StartTutorialSequence()
    {
        List<string> adults = AnimalManager.Instance!.GetAllAnimalsOfStage(AnimalManager.AnimalStage.Adult);
        AnimalManager.OnAnimalStateChanged -= OnAnimalStateChanged;
        if (adults.Count == 0)
        {
            AnimalManager.OnAnimalStateChanged += OnAnimalStateChanged;
            return;
        }

        string key = adults.Contains(AnimalManager.FirstAnimalKey) ? AnimalManager.FirstAnimalKey : Chance.Pick(adults);
        HouseController.TutorialAnimalKey = key;
        SavedData.SetString(HouseController.TUTORIAL_ANIMAL_SAVEDATA_KEY, key);
        if (HouseController.Instance!.GetAnimalObject(key)?.Get<GrownAnimal>() is not { } animal)
        {
            Log.Error($"\"{key}\" is not in the house to call the player.");
            return;
        }

        tutorialSequence.Copy().Get<TutorialAIS>()!.InitiateSequence(animal);
    }

    /// <summary>The creatures are there now.</summary>
    void OnHouseLoaded()
    {
        if (TutorialManager.Instance is { } tutorial) OnTutorialProgress(tutorial.tutorialStage);
    }

    void OnTutorialProgress(TutorialStageProgress stage)
    {
        if (stage != TutorialStageProgress.FirstStoryCompleted) return;
        TutorialManager.OnTutorialProgress -= OnTutorialProgress;
        StartTutorialSequence();
    }

    /// <summary>Raised before the adult has taken the kid's place, so it looks again in the next frame.</summary>
    void OnAnimalStateChanged(string animalKey, AnimalManager.AnimalStage stage)
    {
        if (stage == AnimalManager.AnimalStage.Adult) CallLater(nameof(StartTutorialSequence), 0);
    }
}
