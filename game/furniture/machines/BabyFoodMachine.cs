using Engine;

namespace Mollips;

/// <summary>Makes milk bottles while an adult runs in its wheel.</summary>
public sealed class BabyFoodMachine : ItemBase, iMPM, IClickable
{
    public int activeFoodItems { get; private set; }

    public string MachineKey => "baby food machine";

    public string TimerKey => "BabyFoodMachineTimerKey";

    public int GetActiveBottleCount() => activeFoodItems;

    /// <summary>Makes one bottle out of nothing.</summary>
    public void GiveReward() { }

    /// <summary>The finger has pulled the last bottle off and carries it from now on.</summary>
    public void BottleClick(Vector3 screenPos) { }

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

    public void OnClickStart(Vector3 touchPos) { }

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos) { }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public int GetPriority() => 51;
}
