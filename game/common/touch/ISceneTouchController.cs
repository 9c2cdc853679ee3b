namespace Mollips;

/// <summary>Decides what fingers do in a scene. Each scene, or mode of one, installs its own in <see cref="TouchControls"/>.</summary>
public interface ISceneTouchController
{
    /// <summary>A new finger: sets what it does and begins that.</summary>
    void TouchBegin(TouchInput touch);

    /// <summary>Every later frame of the finger.</summary>
    /// <param name="phase">Moved, or Stationary for one that hardly moves.</param>
    void TouchContinue(TouchInput touch, TouchPhase phase);

    void TouchEnd(TouchInput touch);

    /// <summary>Touches were switched off under the finger.</summary>
    void TouchCancel(TouchInput touch);

    /// <summary>An object asks to be dragged by this finger from now on.</summary>
    void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject);

    /// <summary>A press turns into scrolling.</summary>
    void ChangeTouchToCameraScroll(TouchInput touchInput);
}
