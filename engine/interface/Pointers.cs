namespace Engine;

/// <summary>
/// Hands fingers and mouse to the interface: each event goes to the topmost element under the pointer, or to the nearest ancestor
/// that wants it.
/// </summary>
public sealed class Pointers
{
    /// <summary>Screen points after which a press becomes a drag, and those that a tap on a button may stray: small hands tremble.</summary>
    const float DragDistance = 10, TapDistance = 30;

    readonly List<PointerEvent> pointers = [];
    readonly List<Graphic> hits = [];

    /// <summary>Whatever is pressed or dragged is let go, without a click.</summary>
    public void LetGo()
    {
        for (int i = pointers.Count - 1; i >= 0; i--) Release(pointers[i], clicks: false);
    }

    /// <summary>Tells what has happened since the last frame.</summary>
    public void Follow()
    {
        foreach (Touch touch in Input.Touches)
        {
            switch (touch.Phase)
            {
                case TouchPhase.Began:
                    Press(touch.FingerId, MouseButton.Left, touch.Position);
                    break;
                case TouchPhase.Ended or TouchPhase.Canceled:
                    Move(touch.FingerId, touch.Position);
                    Release(Find(touch.FingerId), clicks: touch.Phase == TouchPhase.Ended);
                    break;
                default:
                    Move(touch.FingerId, touch.Position);
                    break;
            }
        }

        for (MouseButton button = MouseButton.Left; button <= MouseButton.Middle; button++)
        {
            int id = -1 - (int)button;
            if (Input.IsPressed(button)) Press(id, button, Input.MousePosition);
            else Move(id, Input.MousePosition);
            if (Input.IsReleased(button)) Release(Find(id), clicks: !Input.IsMouseLost);
        }

        if (Input.Wheel != Vector2.Zero) Scroll();
    }

    /// <summary>The object with an active handler of this kind that is nearest to an element.</summary>
    static SceneObject? FindHandler<T>(Component element) where T : class
    {
        for (Transform? at = element.Transform; at is not null; at = at.Parent)
        {
            if (at.Owner.Get<T>() is Component { IsActiveAndEnabled: true }) return at.Owner;
        }

        return null;
    }

    /// <summary>A list takes a finger from its buttons only when that goes far, and never when it shows all it has.</summary>
    static bool IsStillTap(PointerEvent pointer)
    {
        float way = Vector2.Distance(pointer.Position, pointer.PressPosition);
        return pointer.Clicked != null && pointer.Dragged!.Get<ScrollView>() is { } list
            ? way <= TapDistance || !list.HidesSomething
            : way < DragDistance;
    }

    PointerEvent? Find(int id)
    {
        foreach (PointerEvent pointer in pointers)
        {
            if (pointer.PointerId == id) return pointer;
        }

        return null;
    }

    Graphic? FindTopmost(Vector2 position)
    {
        RayCaster.FindHits(position, hits);
        return hits is [{ Owner.Rests: false }, ..] ? hits[0] : null;
    }

    void Press(int id, MouseButton button, Vector2 position)
    {
        Graphic? element = FindTopmost(position);
        TextField.TellPress(element);
        if (element is null) return;
        SceneObject? clicked = FindHandler<IPointerClick>(element), pressed = FindHandler<IPointerPress>(element);
        SceneObject? target = clicked ?? pressed;
        if (clicked?.Get<Button>() is { Calls: true }) Input.WelcomeTap();
        PointerEvent pointer = new()
        {
            PointerId = id,
            Button = button,
            Position = position,
            PressPosition = position,
            PressTime = Time.RealNow,
            IsSecond = target is not null && pointers.Exists(other =>
                (other.Button, other.Clicked ?? other.Pressed) == (button, target) && Time.RealNow - other.PressTime < Input.TogetherTime),
            Canvas = element.Owner.GetInParents<Canvas>()!,
            Pressed = pressed,
            Clicked = clicked,
            Dragged = FindHandler<IPointerDrag>(element),
        };
        pointers.Add(pointer);
        Tell<IPointerPress>(pointer.Pressed, pointer, static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    void Move(int id, Vector2 position)
    {
        if (Find(id) is not { Canvas.Owner.Rests: false } pointer) return;
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        if (pointer.Delta == Vector2.Zero || pointer.Dragged is null) return;
        if (!pointer.IsDragging)
        {
            if (IsStillTap(pointer)) return;
            pointer.IsDragging = true;

            // A button in a list that now scrolls is let go.
            if (pointer.Pressed != pointer.Dragged) LiftFromPressed(pointer);
            Tell<IPointerDrag>(pointer.Dragged, pointer, static (handler, pointer) => handler.OnBeginDrag(pointer));
        }

        Tell<IPointerDrag>(pointer.Dragged, pointer, static (handler, pointer) => handler.OnDrag(pointer));
    }

    void Release(PointerEvent? pointer, bool clicks)
    {
        if (pointer is null) return;
        pointers.Remove(pointer);
        pointer.IsLost = !clicks;
        LiftFromPressed(pointer);
        if (pointer.IsDragging)
        {
            Tell<IPointerDrag>(pointer.Dragged, pointer, static (handler, pointer) => handler.OnEndDrag(pointer), isEnd: true);
        }
        else if (clicks && !pointer.IsSecond && (IsOnClicked(pointer, pointer.Position)
            || (Vector2.Distance(pointer.Position, pointer.PressPosition) <= TapDistance && IsOnClicked(pointer, pointer.PressPosition))))
        {
            Tell<IPointerClick>(pointer.Clicked, pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
        }
    }

    bool IsOnClicked(PointerEvent pointer, Vector2 position) =>
        pointer.Clicked != null && FindTopmost(position) is { } element && FindHandler<IPointerClick>(element) == pointer.Clicked;

    void LiftFromPressed(PointerEvent pointer)
    {
        SceneObject? pressed = pointer.Pressed;
        pointer.Pressed = null;
        Tell<IPointerPress>(pressed, pointer, static (handler, pointer) => handler.OnPointerUp(pointer), isEnd: true);
    }

    void Scroll()
    {
        if (FindTopmost(Input.MousePosition) is not { } element) return;
        PointerEvent pointer = new()
        {
            PointerId = -1,
            Position = Input.MousePosition,
            Scroll = Input.Wheel,
            Canvas = element.Owner.GetInParents<Canvas>()!,
        };
        Tell<IPointerScroll>(FindHandler<IPointerScroll>(element), pointer, static (handler, pointer) => handler.OnScroll(pointer));
    }

    /// <summary>All handlers of one object get the event; what one of them breaks does not reach the others.</summary>
    /// <param name="isEnd">It ends what has begun: it also reaches a handler that was switched off meanwhile.</param>
    static void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call, bool isEnd = false) where T : class
    {
        if (target == null) return;
        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not T handler || (!isEnd && !components[i].IsActiveAndEnabled)) continue;
            try { call(handler, pointer); }
            catch (Exception e) { Log.Exception(e, handler, "a pointer event"); }
        }
    }
}
