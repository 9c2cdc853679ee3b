namespace Engine;

/// <summary>
/// A transform with a size and a place inside its parent's rectangle. Its point 0,0 is its pivot. All values are right whenever
/// they are read.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    Vector2 anchoredPosition, ownSize = new(100);
    Vector2 anchor, size;
    float depth;
    bool isSettled, isScreen;

    /// <summary>Where in the parent the lower left corner hangs: (0, 0) its lower left, (1, 1) its upper right.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set
        {
            anchorMin = value;
            Resize();
        }
    }

    /// <summary>Where in the parent the upper right corner hangs.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set
        {
            anchorMax = value;
            Resize();
        }
    }

    /// <summary>Both anchors at once: the rectangle keeps its own size.</summary>
    public Vector2 Anchor
    {
        set
        {
            anchorMin = anchorMax = value;
            Resize();
        }
    }

    /// <summary>The rectangle's own point that is placed, turned and scaled about, as shares of its size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            Resize();
        }
    }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            SettleLayout();
            return anchoredPosition;
        }
        set
        {
            anchoredPosition = value;
            if (isSettled) Place(new Vector3(anchor + value, depth));
        }
    }

    /// <summary>The size beyond what the anchors span: all of it where both anchors are one point.</summary>
    public Vector2 OwnSize
    {
        get
        {
            SettleLayout();
            return ownSize;
        }
        set
        {
            if (ownSize == value) return;
            ownSize = value;
            Resize();
        }
    }

    /// <summary>The whole size; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            SettleLayout();
            return size;
        }
        set => OwnSize += value - Size;
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - (OwnSize * pivot);
        set
        {
            Vector2 max = OffsetMax;
            anchoredPosition = value + ((max - value) * pivot);
            ownSize = max - value;
            Resize();
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + (OwnSize * (Vector2.One - pivot));
        set
        {
            Vector2 min = OffsetMin;
            anchoredPosition = min + ((value - min) * pivot);
            ownSize = value - min;
            Resize();
        }
    }

    /// <summary>The rectangle as it lies round the pivot.</summary>
    public Rect Rect
    {
        get
        {
            SettleLayout();
            return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The upright rectangle round all four corners in the world.</summary>
    public Rect WorldRect
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetWorldCorners(corners);
            Vector2 min = Vector2.Min(Vector2.Min(corners[0].XY(), corners[1].XY()), Vector2.Min(corners[2].XY(), corners[3].XY()));
            Vector2 max = Vector2.Max(Vector2.Max(corners[0].XY(), corners[1].XY()), Vector2.Max(corners[2].XY(), corners[3].XY()));
            return Rect.Between(min, max);
        }
    }

    /// <summary>Arranges its children while it is enabled.</summary>
    internal Layout? Layout { get; set; }

    internal SizeFitter? Fitter { get; set; }

    /// <summary>What is drawn here, back to front.</summary>
    internal List<Graphic>? Graphics { get; set; }

    /// <summary>What lies outside is neither drawn nor touched.</summary>
    public bool ClipsContent { get; set; }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Rect rect = Rect;
        corners[0] = ToWorld(new Vector3(rect.Min, 0));
        corners[1] = ToWorld(new Vector3(rect.X, rect.Max.Y, 0));
        corners[2] = ToWorld(new Vector3(rect.Max, 0));
        corners[3] = ToWorld(new Vector3(rect.Max.X, rect.Y, 0));
    }

    /// <summary>Fills the parent up to these distances from its edges.</summary>
    public RectTransform Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        ownSize = new Vector2(-left - right, -bottom - top);
        anchoredPosition = new Vector2(left, bottom) + (ownSize * pivot);
        Resize();
        return this;
    }

    /// <summary>How large its layout, or else its largest picture or text, would like it to be. None without any.</summary>
    internal Vector2? PreferredSize(float width)
    {
        if (Layout is not null) return Layout.PreferredSize(this, width);
        if (Graphics is null) return null;
        Vector2 largest = Vector2.Zero;
        for (int i = 0; i < Graphics.Count; i++) largest = Vector2.Max(largest, Graphics[i].PreferredSizeAt(width));
        return largest;
    }

    /// <summary>Its size and place, or the order and size of what it arranges, are to be worked out anew.</summary>
    internal void ContentChanged()
    {
        if (Layout is null && Fitter is null) return;
        Unsettle();
        if (Fitter is not null) TellParent();
    }

    /// <summary>For layouts, while they arrange: puts the upper left corner so far right of and below the parent's.</summary>
    internal void Put(Vector2 corner, Vector2 newSize)
    {
        anchorMin = anchorMax = Vector2.UnitY;
        ownSize = newSize;
        anchoredPosition = new Vector2(corner.X + (newSize.X * pivot.X), -corner.Y - (newSize.Y * (1 - pivot.Y)));
    }

    /// <summary>For layouts: the size that it has without a parent's help, or at the width that the parent gives it.</summary>
    internal Vector2 SizeInLayout(float? width = null)
    {
        Vector2 wanted = ownSize with { X = width ?? ownSize.X };
        return Fitter is null ? wanted : Fitter.Fit(wanted, this);
    }

    /// <summary>For canvases: it covers the screen.</summary>
    internal void Cover(Vector2 screenSize, Vector3 position, float scale)
    {
        isScreen = true;
        pivot = new Vector2(0.5f);
        if (size != screenSize)
        {
            Unsettle();
            size = ownSize = screenSize;
        }

        Place(position);
        if (LocalScale.X != scale) LocalScale = new Vector3(scale);
    }

    protected internal override void OnEnabled() => TellParent();

    protected internal override void OnDisabled() => TellParent();

    private protected override void SettleLayout()
    {
        if (isSettled) return;
        if (!isScreen)
        {
            Rect around = default;
            if (Parent is RectTransform parent)
            {
                parent.SettleLayout();
                around = new Rect(-parent.pivot.X * parent.size.X, -parent.pivot.Y * parent.size.Y, parent.size.X, parent.size.Y);
            }

            Vector2 span = around.Size * (anchorMax - anchorMin);
            size = span + ownSize;
            if (Fitter is not null)
            {
                size = Fitter.Fit(size, this);
                ownSize = size - span;
            }

            anchor = around.Min + (around.Size * (anchorMin + ((anchorMax - anchorMin) * pivot)));
            Place(new Vector3(anchor + anchoredPosition, depth));
        }

        isSettled = true;
        Layout?.Arrange(this);
    }

    private protected override void OnLocalPositionSet(Vector3 position)
    {
        depth = position.Z;
        if (isScreen) return;
        SettleLayout();
        anchoredPosition = position.XY() - anchor;
    }

    private protected override void OnChildrenChanged() => ContentChanged();

    private protected override void OnParentChanged() => Unsettle();

    void Resize()
    {
        Unsettle();
        TellParent();
    }

    void TellParent() => (Parent as RectTransform)?.ContentChanged();

    // A settled rectangle has a settled parent, so below an unsettled one nothing is left to do.
    void Unsettle()
    {
        if (!isSettled) return;
        isSettled = false;
        Touch();
        for (int i = 0; i < ChildCount; i++) (this[i] as RectTransform)?.Unsettle();
    }
}
