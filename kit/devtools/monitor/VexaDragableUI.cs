using Quillotar.Utils.Debug.Console;

namespace Quillotar.PerformanceMonitor;

/// <summary>
/// A small panel that can be dragged anywhere in the window, but never out of it, and shows more when it is expanded. It hangs at the
/// lower left corner.
/// </summary>
public abstract class VexaDragableUI : Component, IPointerDrag
{
    const string EXPAND_TEXT = "Expand", COLLAPSE_TEXT = "Collapse";

    Vector2 offset;

    public bool expanded { get; private set; }

    public required PushButton expandCollapseButton { get; init; }

    RectTransform rectTransform => Owner.RectTransform;

    RectTransform Window => (RectTransform)Transform.Parent!;

    public void OnBeginDrag(PointerEvent pointer) => offset = rectTransform.AnchoredPosition - pointer.In(Window);

    public void OnDrag(PointerEvent pointer) => rectTransform.AnchoredPosition = pointer.In(Window) + offset;

    public void OnEndDrag(PointerEvent pointer) { }

    public void ExpandCollapse()
    {
        expanded = !expanded;
        if (expanded) OnExpand();
        else OnCollapse();
        ShowState();
    }

    protected abstract void OnExpand();

    protected abstract void OnCollapse();

    protected override void Start() => ShowState();

    /// <summary>It stays whole also when it grows, or the window shrinks.</summary>
    protected override void LateUpdate()
    {
        Vector2 place = rectTransform.AnchoredPosition;
        Vector2 inside = Vector2.Clamp(place, Vector2.Zero, Window.Size - rectTransform.Size);
        if (place != inside) rectTransform.AnchoredPosition = inside;
    }

    void ShowState() => expandCollapseButton.Value = expanded ? COLLAPSE_TEXT : EXPAND_TEXT;
}
