using Mollips.StickerBook;
using Quillotar.Utils.Debug;
using Quillotar.Utils.Debug.Console;
using static Mollips.AnimalManager;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <summary>A creature, to be put into any stage of its life. A grown one also tells what it does.</summary>
public sealed class PetsTestItem : Component
{
    string animalKey = "";

    public required Text text { get; init; }

    /// <summary>By <see cref="AnimalStage"/>. The lamp of the present one is green.</summary>
    public required PushButton[] stageButtons { get; init; }

    /// <summary>It is in the house.</summary>
    Animal? animal { get => field.Living(); set; }

    public static PetsTestItem Add(SceneObject list)
    {
        SceneObject line = Line(list, isRow: true);
        return line.Add(new PetsTestItem
        {
            text = Label(line),
            stageButtons = [.. Enum.GetNames<AnimalStage>().Select(stage => Button(line, stage))],
        });
    }

    public void Init(string key)
    {
        animalKey = text.Value = key;
        foreach (AnimalStage stage in Enum.GetValues<AnimalStage>())
        {
            stageButtons[(int)stage].Clicked = () => ChangeAnimalStage(key, stage);
        }

        OnAnimalStateChanged += AnimalManager_OnAnimalStateChanged;
        AnimalStage now = AnimalManager.Instance!.GetAnimalStage(key);
        AnimalManager_OnAnimalStateChanged(key, now);
        UpdateState(now, spawnCreature: false);
    }

    public void ChangeAnimalStage(string key, AnimalStage stage)
    {
        AnimalManager creatures = AnimalManager.Instance!;
        if (stage == creatures.GetAnimalStage(key)) return;
        QuietHouse.Make();
        StopListening();
        if (creatures.IsAnimalLocked(key)) creatures.FakeUnlockAnimal(key, stage);
        else creatures.SetAnimalStage(key, stage);
        if (stage == AnimalStage.Locked)
        {
            HouseController.Instance?.RemoveAnimal(key);
            return;
        }

        if (stage == AnimalStage.Adult
            && ItemManager.Instance?.GetStickerParameter(UnlockRequirement.Animal, key) is { state: not StickerState.Collected } sticker)
        {
            StickerBookPopUp.Instance?.ChangeStickerState(sticker, StickerState.Collected);
        }

        UpdateState(stage, spawnCreature: true);
    }

    public void ClearSubscriptions()
    {
        OnAnimalStateChanged -= AnimalManager_OnAnimalStateChanged;
        StopListening();
    }

    void UpdateState(AnimalStage stage, bool spawnCreature)
    {
        if (HouseController.Instance is not { } house) return;
        if (spawnCreature) house.SpawnAnimal(animalKey, stage, HouseController.defaultAnimalSpawnPos);
        animal = house.GetAnimalObject(animalKey)?.Get<Animal>();
        if (animal is not GrownAnimal grown) return;
        grown.BodyStateChangeEvent += PetsTestItem_BodyStateChangeEvent;

        // Others may stand there.
        if (!spawnCreature) return;
        grown.Transform.Position = house.FindSpot(grown);
        grown.animalMotor.StandOnFloor();
    }

    void StopListening()
    {
        if (animal is GrownAnimal grown) grown.BodyStateChangeEvent -= PetsTestItem_BodyStateChangeEvent;
    }

    void AnimalManager_OnAnimalStateChanged(string key, AnimalStage stage)
    {
        if (key != animalKey) return;
        for (int i = 0; i < stageButtons.Length; i++) stageButtons[i].State = i == (int)stage ? Green : Red;
    }

    void PetsTestItem_BodyStateChangeEvent(GrownAnimal.ANIMAL_BODY_STATE oldState, GrownAnimal.ANIMAL_BODY_STATE newState)
    {
        // Nobody reads it while the console is closed.
        if (SDKDebug.IsConsoleOpen && animal is GrownAnimal grown)
        {
            text.Value = $"{animalKey}\n{grown.behaviourState} {newState} {grown.interactingItem?.Name}";
        }
    }
}
