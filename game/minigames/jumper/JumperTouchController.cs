namespace Mollips.JumperV3;

/// <summary>A tap beside the buttons: the pet jumps to that side as soon as the finger is lifted, and once for a whole hand.</summary>
public sealed class JumperTouchController : SilentTouchController
{
    readonly List<Graphic> overInterface = [];

    public override void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, overInterface);
        if (overInterface.Count > 0 || touch.IsSecond) touch.type = TouchInput.TOUCH_TYPE.UI;
    }

    public override void TouchEnd(TouchInput touch)
    {
        if (touch is { type: not TouchInput.TOUCH_TYPE.UI, IsLost: false }) GameManager.Instance?.ClickScreen(touch);
    }
}
