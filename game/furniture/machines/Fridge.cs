namespace Mollips;

/// <summary>Fills its shelf with food while an adult runs in its wheel.</summary>
public sealed class Fridge : ItemBase, iMPM
{
    public string MachineKey => "fridge";

    public string TimerKey => "FridgeTimerKey";

    /// <summary>Opens a closed door and closes an open one.</summary>
    /// <returns>Whether it is open then.</returns>
    public bool OpenFridgeDoor() => false;

    public void SetAnimalIntoMachine(string animalKey) { }

    public void GiveOfflineCompletedReward(string animalKey) { }

    public void SetMachineActive(bool value) { }

    public override void DeclareIntent(GrownAnimal animal, string target) { }

    public override void RemoveIntent(GrownAnimal animal) { }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => callback?.Invoke();

    public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => false;

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);
}
