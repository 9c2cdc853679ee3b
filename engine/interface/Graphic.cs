namespace Engine;

/// <summary>Something drawn in a canvas, in the order of the hierarchy: later siblings lie on top.</summary>
public abstract class Graphic : Component, IColoured
{
    readonly Shape shape = new();
    Colour tint;
    Rect place;
    bool isDirty = true;

    public RectTransform RectTransform => Owner.RectTransform;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Pointers stop here; else they reach what lies behind.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>Give it a copy before you change a value: the standard one is everybody's.</summary>
    public Material Material { get; set; } = Material.Standard;

    /// <summary>How large it is when nothing stretches it, in units of the canvas.</summary>
    public abstract Vector2 PreferredSize { get; }

    /// <summary>The same where its width is given: what breaks its lines there grows in height.</summary>
    internal virtual Vector2 PreferredSizeAt(float width) => PreferredSize;

    internal virtual void Draw(DrawList list)
    {
        Colour newTint = Colour * Material.Colour;
        if (newTint.A <= 0) return;
        RectTransform transform = RectTransform;
        Rect newPlace = transform.Rect;
        if (isDirty || tint != newTint || place != newPlace)
        {
            isDirty = false;
            tint = newTint;
            place = newPlace;
            shape.Clear();
            Fill(shape, place, tint);
        }

        shape.Draw(list, transform, Material);
    }

    /// <summary>Adds its quads, in units of the canvas round its pivot. Called only when something has changed.</summary>
    private protected virtual void Fill(Shape shape, Rect rect, Colour tint) { }

    private protected void Redraw() => isDirty = true;

    /// <summary>It shows something else, which would like another size.</summary>
    private protected void PreferredSizeChanged()
    {
        isDirty = true;
        if (IsActiveAndEnabled) RectTransform.ContentChanged();
    }

    protected internal override void Wake() => (RectTransform.Graphics ??= []).Add(this);

    protected internal override void OnEnabled() => RectTransform.ContentChanged();

    protected internal override void OnDestroyed() => RectTransform.Graphics!.Remove(this);
}
