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
        InteractableColor colour = nearest.interactableColor;

        // Two fingertips that come down together press it once.
        if (pressed.Any(other => other.Value == colour && touch.JoinsIn(other.Key))) return;
        pressed[touch] = colour;
        InteractablesHandler.Instance!.CallEventDown(colour);
    }

    public override void TouchEnd(TouchInput touch)
    {
        if (pressed.Remove(touch, out InteractableColor colour)) InteractablesHandler.Instance!.CallEventUp(colour);
    }

    public override void TouchCancel(TouchInput touch) => TouchEnd(touch);

    static float Distance(Interactable gadget, Vector2 to) => gadget.Owner.GetAllInChildren<Collider2D>().Min(part =>
        Vector2.Distance(to, Vector2.Clamp(to, part.WorldBounds.Min.XY(), part.WorldBounds.Max.XY())));
}
