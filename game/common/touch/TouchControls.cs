namespace Mollips;

/// <summary>
/// Brings fingers from <see cref="Input"/> into the scene, and the mouse as one more finger: it follows each of them and hands it to the
/// router of the scene, which lets it press, carry or scroll. Buttons and lists hear the same fingers from the <see cref="EventSystem"/>.
/// </summary>
public sealed class TouchControls : Component
{
    const float DRAG_THRESHOLD = 10;

    /// <summary>The finger id that stands for the mouse.</summary>
    const int MouseFinger = 99;

    /// <summary>Scrolling of the camera is allowed; the routers ask.</summary>
    public static bool canMoveCamera = true;

    public readonly Dictionary<int, TouchInput> activeTouches = [];
    public ISceneTouchController? activeTouchController;

    TouchInput? mouseTouchInput;

    /// <summary>The finger whose end the scene is just being told. What it sets off may cancel the others, but not this one.</summary>
    TouchInput? ending;

    public delegate void TouchEventHandler(TouchInput touch);

    public event TouchEventHandler? TouchBeganEvent;

    public event TouchEventHandler? TouchMovedEvent;

    public event TouchEventHandler? TouchEndedEvent;

    public static TouchControls? Instance { get => field.Living(); private set; }

    /// <summary>While false nothing is read.</summary>
    public bool touchesEnabled { get; private set; }

    /// <summary>Installs the router of a scene or mode. It begins with no finger.</summary>
    public void SetInterface(ISceneTouchController touchController)
    {
        activeTouches.Clear();
        activeTouchController = touchController;
    }

    public void EnableTouches(bool enable)
    {
        if (!enable) CancelAllTouches();
        touchesEnabled = enable;
        Log.Info($"TOUCHCONTROLS - Touches {(enable ? "enabled" : "disabled")}.");
    }

    /// <summary>Ends every touch with TouchCancel, so that nothing in the scene waits for its finger.</summary>
    public void CancelAllTouches()
    {
        foreach (TouchInput touch in HeldTouches())
        {
            activeTouchController?.TouchCancel(touch);
            TouchEndedEvent?.Invoke(touch);
            Forget(touch);
        }

        activeTouches.Clear();
        mouseTouchInput = null;
    }

    public void CancelAllTouchesOnSceneChange(string sceneName) => CancelAllTouches();

    /// <summary>Forgets every touch without a word, as its objects are gone.</summary>
    public void ClearAllTouches(string scene)
    {
        activeTouches.Clear();
        Log.Info("TOUCHCONTROLS - Touches cleared.");
    }

    /// <summary>With false, fingers that scroll the camera end; others go on.</summary>
    public void ToggleCameraDrag(bool enabled)
    {
        if (!enabled)
        {
            foreach (TouchInput touch in HeldTouches())
            {
                if (touch.type != TouchInput.TOUCH_TYPE.CAMERA_SCROLL) continue;
                activeTouchController?.TouchEnd(touch);
                Forget(touch);
            }
        }

        canMoveCamera = enabled;
    }

    public bool IsDragging()
    {
        foreach (TouchInput touch in activeTouches.Values)
        {
            if (touch.type == TouchInput.TOUCH_TYPE.OBJECT_DRAG && touch.dragObject.IsAlive()) return true;
        }

        return false;
    }

    public bool IsDraggingObject(IDraggable draggableObject)
    {
        foreach (TouchInput touch in activeTouches.Values)
        {
            if (ReferenceEquals(touch.dragObject, draggableObject)) return true;
        }

        return false;
    }

    public TouchInput? GetClosestTouch(Vector2 screenPos)
    {
        TouchInput? closest = null;
        float least = float.MaxValue;
        foreach (TouchInput touch in activeTouches.Values)
        {
            float distance = Vector2.Distance(touch.touch.Position, screenPos);
            if (distance >= least) continue;
            least = distance;
            closest = touch;
        }

        return closest;
    }

    /// <summary>Ask only while a finger is down, as it is in every handler of a click.</summary>
    public int GetClosestFingerId(Vector2 screenPos) =>
        GetClosestTouch(screenPos)?.touch.FingerId ?? throw new InvalidOperationException("No finger is down.");

    public void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject) =>
        activeTouchController?.AssignDragObjectToTouch(touchInput, dragObject);

    public void ChangeTouchToCameraScroll(TouchInput touchInput)
    {
        touchInput.type = TouchInput.TOUCH_TYPE.CAMERA_SCROLL;
        activeTouchController?.ChangeTouchToCameraScroll(touchInput);
    }

    protected override void Wake()
    {
        if (Instance is not null)
        {
            Destroy();
            return;
        }

        Instance = this;
        touchesEnabled = true;

        // The game behind a show rests, and does not see fingers lift.
        Owner.NeverRests = true;
    }

    protected override void OnEnabled() => Scenes.Unloaded += ClearAllTouches;

    protected override void OnDisabled() => Scenes.Unloaded -= ClearAllTouches;

    protected override void Update()
    {
        if (World.IsResting)
        {
            if (activeTouches.Count > 0) CancelAllTouches();
            return;
        }

        if (!touchesEnabled || activeTouchController is null || Instance != this) return;
        ReadOnlySpan<Touch> touches = Input.Touches;
        if (touches.IsEmpty)
        {
            FollowMouse();
            return;
        }

        if (mouseTouchInput is not null) End(Mouse(TouchPhase.Ended));
        mouseTouchInput = null;

        // A tap may open a window, which switches the touches off.
        for (int i = 0; i < touches.Length && touchesEnabled; i++) Follow(touches[i]);
    }

    static Touch Mouse(TouchPhase phase) => new(MouseFinger, Input.MousePosition, phase);

    void Follow(Touch touch)
    {
        bool isTracked = activeTouches.TryGetValue(touch.FingerId, out TouchInput? tracked);
        switch (touch.Phase)
        {
            case TouchPhase.Ended or TouchPhase.Canceled:
                End(touch);
                break;
            case TouchPhase.Moved or TouchPhase.Stationary when isTracked:
                Continue(tracked!, touch);
                break;
            case TouchPhase.Began:
                Begin(touch);
                break;
            default:
                Log.Warning("TOUCHCONTROLS - Detected touch that is outside of ActiveTouches.");
                Begin(touch);
                break;
        }
    }

    void FollowMouse()
    {
        if (Input.IsPressed(MouseButton.Left))
        {
            mouseTouchInput = Begin(Mouse(TouchPhase.Began));
        }
        else if (mouseTouchInput is null)
        {
            return;
        }
        else if (Input.IsHeld(MouseButton.Left))
        {
            if (activeTouches.TryGetValue(MouseFinger, out TouchInput? tracked)) Continue(tracked, Mouse(TouchPhase.Moved));
        }
        else
        {
            End(Mouse(Input.IsMouseLost ? TouchPhase.Canceled : TouchPhase.Ended));
            mouseTouchInput = null;
        }
    }

    TouchInput Begin(Touch touch)
    {
        if (activeTouches.TryGetValue(touch.FingerId, out TouchInput? old))
        {
            Log.Warning($"TOUCHCONTROLS - Detected touch that has the same fingerId as an existing one. Type: {old.type}");
            End(old);
        }

        TouchInput begun = new(touch);
        begun.IsSecond = activeTouches.Values.Any(begun.JoinsIn);
        activeTouches[touch.FingerId] = begun;
        activeTouchController?.TouchBegin(begun);
        TouchBeganEvent?.Invoke(begun);
        return begun;
    }

    void Continue(TouchInput tracked, Touch touch)
    {
        tracked.AddNewFrame(touch);
        tracked.touch = touch;
        bool moves = touch.Phase == TouchPhase.Moved;
        bool isResting = !moves || tracked.DragThresholdCalcs() < DRAG_THRESHOLD;
        activeTouchController?.TouchContinue(tracked, isResting ? TouchPhase.Stationary : TouchPhase.Moved);
        if (moves) TouchMovedEvent?.Invoke(tracked);
    }

    void End(Touch touch)
    {
        if (!activeTouches.TryGetValue(touch.FingerId, out TouchInput? tracked)) return;

        // On a slow machine a quick finger goes all its way in the frame in which it lifts. What it carries already is thrown instead.
        bool isQuick = touch.Phase == TouchPhase.Ended && touch.Position != tracked.lastTouchPos;
        if (isQuick && tracked.type != TouchInput.TOUCH_TYPE.OBJECT_DRAG)
        {
            Continue(tracked, touch with { Phase = TouchPhase.Moved });
            if (!activeTouches.ContainsValue(tracked)) return;
        }

        tracked.AddNewFrame(touch);
        tracked.IsLost = touch.Phase == TouchPhase.Canceled;
        End(tracked);
    }

    /// <summary>Whatever goes wrong in the scene, the finger is free again.</summary>
    void End(TouchInput touch)
    {
        ending = touch;
        try
        {
            TouchEndedEvent?.Invoke(touch);
            activeTouchController?.TouchEnd(touch);
        }
        finally
        {
            ending = null;
            Forget(touch);
        }
    }

    /// <summary>Takes out this touch, unless its finger id stands for another one by now.</summary>
    void Forget(TouchInput touch)
    {
        if (activeTouches.GetValueOrDefault(touch.touch.FingerId) == touch) activeTouches.Remove(touch.touch.FingerId);
    }

    /// <summary>All but the one whose end is just being told; a copy, as callbacks change the table.</summary>
    TouchInput[] HeldTouches() => [.. activeTouches.Values.Where(touch => touch != ending)];
}
