namespace Mollips;

/// <summary>A finger from its first to its last frame, with what it does.</summary>
public sealed class TouchInput(Touch touch)
{
    /// <summary>Seconds of movement that are remembered, and how many a finger needs before it can count as resting.</summary>
    const float Memory = 0.25f, RestingTime = 0.2f;

    public Touch touch = touch;
    public TOUCH_TYPE type;
    public IDraggable? dragObject;
    public IClickable? clickObject;

    /// <summary>The nearest thing on which it went down.</summary>
    public SceneObject? nearest;

    public Vector2 frameDeltaPosition;
    public Vector2 lastTouchPos = touch.Position;
    public Vector2 originalTouchPos = touch.Position;

    readonly double begun = Time.RealNow;
    readonly List<(float Time, Vector2 Movement)> frameMovements = [];

    /// <summary>What a finger is doing.</summary>
    public enum TOUCH_TYPE
    {
        NONE,
        CAMERA_SCROLL,
        OBJECT_DRAG,
        CLICK,

        /// <summary>It began on the interface; the world ignores it.</summary>
        UI,
    }

    /// <summary>It was not lifted to press anything.</summary>
    public bool IsLost { get; internal set; }

    /// <summary>Another fingertip of the same hand was there a moment before it.</summary>
    public bool IsSecond { get; internal set; }

    /// <summary>The length of the whole way since it went down.</summary>
    public float clickDistanceMoved { get; private set; }

    /// <summary>It is another fingertip of the same hand: they came down together, and mean the same.</summary>
    public bool JoinsIn(TouchInput other) => other != this && Math.Abs(begun - other.begun) < Input.TogetherTime;

    /// <summary>So near as thumb and forefinger of a hand that takes something between them.</summary>
    public bool IsBeside(TouchInput other)
    {
        const float Span = 250;
        return Vector2.Distance(lastTouchPos, other.lastTouchPos) < Span;
    }

    /// <summary>So near to where it went down, however long it has trembled there.</summary>
    public bool StaysWithin(float distance) => Vector2.Distance(lastTouchPos, originalTouchPos) <= distance;

    public void AddNewFrame(Touch touch)
    {
        frameDeltaPosition = touch.Position - lastTouchPos;
        frameMovements.Add((Time.Delta, Vector2.Abs(frameDeltaPosition)));
        Trim();
        clickDistanceMoved += frameDeltaPosition.Length();
        lastTouchPos = touch.Position;
    }

    /// <summary>How much it moved lately; a finger that is down for a moment only always counts as moving.</summary>
    public float DragThresholdCalcs()
    {
        float time = 0;
        Vector2 movement = Vector2.Zero;
        foreach ((float frameTime, Vector2 frameMovement) in frameMovements)
        {
            time += frameTime;
            movement += frameMovement;
        }

        return time > RestingTime ? movement.Length() : float.MaxValue;
    }

    public Vector2 GetOriginalTouchPosition() => originalTouchPos;

    void Trim()
    {
        float time = 0;
        for (int i = frameMovements.Count - 1; i > 0; i--)
        {
            time += frameMovements[i].Time;
            if (time <= Memory) continue;
            frameMovements.RemoveRange(0, i);
            return;
        }
    }
}
