namespace Engine;

/// <summary>A value between two ends, shown as a bar that fills up, and set by a finger where that is allowed.</summary>
public sealed class Slider : Component, IPointerPress, IPointerDrag
{
    float value, min, max = 1;

    /// <summary>Told the new value, unless it was set with <see cref="SetSilently"/>.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>Reaches from the left end to the value.</summary>
    public RectTransform? Fill { get; init; }

    /// <summary>Stands at the value.</summary>
    public RectTransform? Handle { get; init; }

    /// <summary>Fills from below instead of from the left.</summary>
    public bool IsUpright { get; init; }

    public bool IsInteractable { get; set; } = true;

    public float Min
    {
        get => min;
        set
        {
            min = value;
            SetSilently(this.value);
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            SetSilently(this.value);
        }
    }

    public float Value
    {
        get => value;
        set
        {
            float before = this.value;
            SetSilently(value);
            if (this.value != before) Changed?.Invoke(this.value);
        }
    }

    public void SetSilently(float newValue)
    {
        value = Math.Clamp(newValue, min, MathF.Max(min, max));
        Show();
    }

    public void OnPointerDown(PointerEvent pointer) => Follow(pointer);

    public void OnPointerUp(PointerEvent pointer) { }

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnEndDrag(PointerEvent pointer) { }

    protected internal override void Wake() => Show();

    void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || pointer.IsSecond || pointer.Button != MouseButton.Left) return;
        RectTransform track = Owner.RectTransform;
        Rect rect = track.Rect;
        Vector2 way = pointer.In(track) - rect.Min;
        (float passed, float length) = IsUpright ? (way.Y, rect.Height) : (way.X, rect.Width);
        if (length > 0) Value = min + ((max - min) * Math.Clamp(passed / length, 0, 1));
    }

    void Show()
    {
        float share = max > min ? (value - min) / (max - min) : 0;
        if (Fill is not null) Fill.AnchorMax = At(Fill.AnchorMax);
        if (Handle is not null) (Handle.AnchorMin, Handle.AnchorMax) = (At(Handle.AnchorMin), At(Handle.AnchorMax));

        Vector2 At(Vector2 anchor) => IsUpright ? anchor with { Y = share } : anchor with { X = share };
    }
}
