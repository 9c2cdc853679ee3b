namespace Mollips.DecorateMode;

/// <summary>Stands in a room on a wall or a floor. Whoever taps it gets to see what that can look like.</summary>
public sealed class DecoratableButton : Component, IClickable
{
    public required SpriteRenderer renderer;
    public required Animator animator;

    public IDecoratable? decoratable { get; private set; }

    public void RegisterDecoratable(IDecoratable surface)
    {
        decoratable = surface;
        SetSelected(false);
        ResetDeselectTrigger();
    }

    public void SetSelected(bool selected)
    {
        if (DecorationController.Instance is not { } controller) return;
        bool isWall = decoratable?.ApplicableParameterType == typeof(DecorationWallParameterSO);
        renderer.Sprite = (isWall, selected) switch
        {
            (true, true) => controller.wallButtonSelectedSprite,
            (true, false) => controller.wallButtonSprite,
            (false, true) => controller.floorButtonSelectedSprite,
            (false, false) => controller.floorButtonSprite,
        };
        if (!selected) animator.SetTrigger("Deselect");
    }

    public void ResetDeselectTrigger() => animator.ClearTrigger("Deselect");

    public void OnClickStart(Vector3 touchPos) => animator.Set("Press", true);

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos)
    {
        animator.Set("Press", false);
        SetSelected(true);
        if (DecorationController.Instance is not { popUpWindow: { } window } controller) return;
        controller.SelectDecoratableButton(this);
        window.OpenMainWindow(decoratable!.ApplicableParameterType);
        window.PlayUIClickSound();
    }

    public void OnClickCanceled(Vector3 touchPos)
    {
        animator.Set("Press", false);
        if (DecorationController.Instance?.selectedButton != this) SetSelected(false);
    }

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    protected override void OnEnabled() => animator.SetTrigger("Enable");
}
