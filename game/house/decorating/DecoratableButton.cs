namespace Mollips.DecorateMode;

/// <summary>Stands in a room on a wall or a floor. Whoever taps it gets to see what that can look like.</summary>
public sealed class DecoratableButton : Component, IClickable
{
    public required SpriteRenderer renderer;
    public required Animator animator;

    Vector3 place;

    public IDecoratable? decoratable { get; private set; }

    public void StandAt(Vector3 newPlace) => Transform.Position = place = newPlace;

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

    /// <summary>While the house moves, it passes below the cross that ends the mode, so that no finger hits the wrong one.</summary>
    protected override void LateUpdate()
    {
        const float Away = 1.4f;
        if (DecorationController.Instance?.popUpWindow is not { } window) return;
        Vector3 cross = window.closeButtonRectTransform.Position;
        float aside = place.X - cross.X, free = (Away * Away) - (aside * aside);
        float y = free > 0 ? MathF.Min(place.Y, cross.Y - MathF.Sqrt(free)) : place.Y;
        if (Transform.Position.Y != y) Transform.Position = place with { Y = y };
    }
}
