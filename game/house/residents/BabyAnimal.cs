namespace Mollips;

/// <summary>A creature that still lies in the nursery: an egg or a baby.</summary>
public abstract class BabyAnimal : Animal
{
    public State state;

    protected readonly AnimalParams animalParams = new();

    public enum State
    {
        Idle = 0,
        Sleeping = 1,
        Eating = 2,
        AskingForFood = 3,
    }

    public abstract void StartEating(Food food);

    public abstract void StartSleeping();

    /// <summary>It lies in a basket beside the bed.</summary>
    public virtual void EnableBedSkin() => skinController.AddActiveSkin("egg basket");

    public void SetNeedValue(ANIMAL_NEEDS type, int amount) => animalParams.SetNeedValue(type, amount);

    public int GetNeedValue(ANIMAL_NEEDS type) => animalParams.GetNeedValue(type);

    public void ChangeNeedValue(ANIMAL_NEEDS type, int amount) => animalParams.ChangeNeedValue(type, amount);

    public AnimalParams GetAnimalParams() => animalParams;
}
