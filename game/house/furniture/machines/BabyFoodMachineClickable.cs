namespace Mollips;

/// <summary>The bottles in the machine: a tap is one on the machine, a finger that pulls takes a bottle with it.</summary>
public sealed class BabyFoodMachineClickable : Component, IClickable
{
    BabyFoodMachine foodMachine = null!;
    bool pressed;

    public void OnClickStart(Vector3 touchPos) => pressed = true;

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos)
    {
        if (!pressed) return;
        pressed = false;
        foodMachine.OnClickStart(touchPos);
        foodMachine.OnClickEnd(touchPos);
    }

    /// <summary>A press that ends because touches are switched off takes nothing: no finger would hold the bottle.</summary>
    public void OnClickCanceled(Vector3 touchPos)
    {
        pressed = false;
        bool isPull = TouchControls.Instance?.GetClosestTouch(touchPos.XY()) is { } touch
            && touch.clickDistanceMoved > HouseTouchController.MAX_CLICK_DISTANCE;
        if (isPull) foodMachine.BottleClick(touchPos);
    }

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    protected override void Start() => foodMachine = Owner.GetInParents<BabyFoodMachine>()!;
}
