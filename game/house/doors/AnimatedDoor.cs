namespace Mollips;

/// <summary>A flat picture that swings open: its material bends it, and past the hinge another picture takes its place.</summary>
public abstract class AnimatedDoor : Component
{
    public required SpriteRenderer openedDoor, closedDoor;

    /// <summary>How far it is open, from 0 to 1; its curves run over this.</summary>
    public float currentValue, startValue;

    float goal;
    Routine? swing;

    /// <summary>Open, or about to be.</summary>
    public bool IsOpen => goal > 0;

    /// <summary>The picture that is shown.</summary>
    public SpriteRenderer activeDoor { get; private set; } = null!;

    /// <summary>Swings on from wherever it is. A swing that this ends is never reported.</summary>
    public void AnimateDoor(float toValue, float time, Action? callback)
    {
        swing?.Stop();
        goal = Math.Clamp(toValue, 0, 1);
        swing = Run(Swing(goal, time, callback));
    }

    /// <summary>Draws it as far open as it is.</summary>
    public abstract void UpdateDoorState();

    protected override void Wake() => Reset();

    /// <summary>As it was in the beginning, at once.</summary>
    protected void Reset()
    {
        swing?.Stop();
        Show(closedDoor);
        currentValue = goal = startValue;
        UpdateDoorState();
    }

    protected void Show(SpriteRenderer picture)
    {
        activeDoor = picture;
        closedDoor.Enabled = picture == closedDoor;
        openedDoor.Enabled = picture == openedDoor;
    }

    IEnumerator<Wait> Swing(float toValue, float time, Action? callback)
    {
        float from = currentValue;
        if (time <= 0 && callback is not null) yield return Wait.NextFrame;
        for (float elapsed = 0; elapsed < time;)
        {
            currentValue = float.Lerp(from, toValue, elapsed / time);
            yield return Wait.NextFrame;
            elapsed += Time.Delta;
            UpdateDoorState();
        }

        currentValue = toValue;
        UpdateDoorState();
        callback?.Invoke();
    }
}
