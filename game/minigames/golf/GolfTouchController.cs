namespace Mollips.Golf;

/// <summary>Who presses a gadget, or the ball on it, means its button.</summary>
public sealed class GolfTouchController : SilentTouchController
{
    /// <summary>How far from a gadget a finger may be.</summary>
    const float Reach = 1;

    readonly List<Graphic> overInterface = [];
    readonly Dictionary<TouchInput, InteractableColor> pressed = [];

    public override void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, overInterface);
        if (overInterface.Count > 0 || GameManager.Instance?.levelManager is not { } level) return;
        Vector2 place = Camera.Main!.FromScreen(touch.touch.Position.At(0)).XY();
        if (level.interactables.MinBy(gadget => Distance(gadget, place)) is not { } nearest || Distance(nearest, place) > Reach) return;
        pressed[touch] = nearest.interactableColor;
        InteractablesHandler.Instance!.CallEventDown(nearest.interactableColor);
    }

    public override void TouchEnd(TouchInput touch)
    {
        if (pressed.Remove(touch, out InteractableColor colour)) InteractablesHandler.Instance!.CallEventUp(colour);
    }

    public override void TouchCancel(TouchInput touch) => TouchEnd(touch);

    static float Distance(Interactable gadget, Vector2 to) => gadget.Owner.GetAllInChildren<Collider2D>().Min(part =>
        Vector2.Distance(to, Vector2.Clamp(to, part.WorldBounds.Min.XY(), part.WorldBounds.Max.XY())));
}
