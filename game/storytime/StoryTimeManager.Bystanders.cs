namespace Mollips;

/// <content>Keeps the stage free: whoever has no part in the story waits where nobody sees it.</content>
public sealed partial class StoryTimeManager
{
    /// <summary>All whom the story has called.</summary>
    IReadOnlyList<Animal> cast = [];

    /// <summary>The screen opens on a scene, whose camera stands already.</summary>
    void OnScreenChange(TransitionState state)
    {
        if (state == TransitionState.AnimateInStart && isStoryTimePlaying) ClearStage();
    }

    void ClearStage()
    {
        if (HouseController.Instance is not { } house || CameraController.Instance?.currentActiveCam is not { } camera) return;
        const float Margin = 1.5f;
        float stage = camera.Transform.Position.X, half = (camera.Size * Screen.Aspect) + Margin;
        foreach (DisplayKVP<AnimalData> entry in AnimalManager.Instance!.Data.animalDict)
        {
            if (house.GetAnimalObject(entry.Key)?.Get<GrownAnimal>() is not { } animal || cast.Contains(animal)) continue;

            // Who sleeps or works belongs to the house, unless the story wants the bed for itself.
            bool isAtWork = animal.interactingItem is not null && animal.animalAI.currentAction is not ObjectOfInterest { manualDisable: true };
            if (animal.behaviourState != GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI || isAtWork) continue;
            animal.GetInterrupted(instant: true, null);
            if (MathF.Abs(animal.Transform.Position.X - stage) < half) SendOffStage(animal, house, stage, half);
        }
    }

    /// <summary>To the nearest free place beside the stage. In a house that is all stage it stays.</summary>
    static void SendOffStage(GrownAnimal animal, HouseController house, float stage, float half)
    {
        const float Step = 1.5f, Farthest = 60;
        Vector3 place = animal.Transform.Position;
        bool isLeft = place.X < stage;
        for (float away = half; away < Farthest; away += Step)
        {
            for (int side = 0; side < 2; side++)
            {
                Vector3 aside = place with { X = stage + (isLeft == (side == 0) ? -away : away) };
                if (!Walking.Nearest(aside, Step, out Vector3 ground) || !house.CheckHouseAreaAccessibility(animal, ground)) continue;
                if (MathF.Abs(ground.X - stage) < half || house.IsTaken(ground, animal)) continue;
                animal.Transform.Position = ground;
                return;
            }
        }
    }
}
