namespace Engine;

/// <summary>Something that cameras see.</summary>
public abstract class Renderer : Component
{
    Material? ownMaterial;

    /// <summary>One of <see cref="SortingLayers"/>; beats the order, which beats the depth.</summary>
    public int SortingLayer { get; set; }

    public int SortingOrder { get; set; }

    /// <summary>The material it shares with others: a change shows on all of them.</summary>
    public Material SharedMaterial { get; set; } = Engine.Material.Standard;

    /// <summary>A material of its own: the first call makes a copy.</summary>
    public Material Material
    {
        get
        {
            if (ownMaterial is null || !ReferenceEquals(ownMaterial, SharedMaterial)) SharedMaterial = ownMaterial = SharedMaterial.Copy();
            return ownMaterial;
        }
        set => SharedMaterial = ownMaterial = value;
    }

    /// <summary>A camera has drawn it in the last frame.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>The box round what is drawn.</summary>
    public abstract Bounds WorldBounds { get; }

    /// <summary>Whether its picture lies over a place in the world, as the camera sees it.</summary>
    public virtual bool Covers(Vector2 place) => WorldBounds.TouchesFlat(new Bounds(place.At(0), place.At(0)));

    /// <summary>Canvases above everything: drawn after all cameras, the highest last. 0 = seen by cameras.</summary>
    internal virtual int Overlay => 0;

    internal bool WasVisible { get; set; }

    /// <summary>Writes its quads.</summary>
    protected internal abstract void Draw(DrawList list);

    protected internal override void OnEnabled() => DrawList.Main.Add(this);

    protected internal override void OnDisabled() => DrawList.Main.Remove(this);
}
