using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What one frame shows: quads, sorted back to front and joined to as few draw calls as textures, materials and views allow.
/// Everything is a quad; a triangle is one with its last corner twice.
/// </summary>
public sealed class DrawList
{
    readonly List<Renderer> arrivals = [];
    readonly List<Batch> batches = [];
    readonly List<Renderer> changed = [];
    Entry[] entries = new Entry[256];
    Vertex[] vertices = new Vertex[4096];
    int entryCount, vertexCount, batchStart, verticesAhead, batchesAhead, lastAhead, framesAhead;
    Texture? texture;
    Material? material;
    Vector2 scale, offset;
    Rect? clip;

    /// <summary>The game's one list.</summary>
    public static DrawList Main { get; } = new();

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount - verticesAhead);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches)[..^batchesAhead];

    /// <summary>
    /// What a few things beside the view or in closed windows would show, other ones in each frame: nobody sees them yet, but their
    /// pictures may soon be needed.
    /// </summary>
    public ReadOnlySpan<Vertex> VerticesAhead => vertices.AsSpan(vertexCount - verticesAhead, verticesAhead);

    /// <summary>What lies ahead is in closed windows this time: that can wait until there is room.</summary>
    public bool IsAheadInWindows { get; private set; }

    /// <summary>The batches of <see cref="VerticesAhead"/>.</summary>
    public ReadOnlySpan<Batch> BatchesAhead => CollectionsMarshal.AsSpan(batches)[^batchesAhead..];

    /// <summary>Of the quads that came last.</summary>
    internal Texture? LastTexture => texture;

    /// <summary>Only quads inside this part of the window show: shares from 0 to 1, lower left first.</summary>
    public Rect? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            EndBatch();
            clip = value;
        }
    }

    /// <summary>Room for so many quads, four corners each: lower left, lower right, upper right, upper left.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<Vertex> Quads(int count, Texture texture, Material material)
    {
        if (!ReferenceEquals(texture, this.texture) || !ReferenceEquals(material, this.material)) Switch(texture, material);
        int start = vertexCount;
        vertexCount += count * 4;
        if (vertexCount > vertices.Length) Array.Resize(ref vertices, Math.Max(vertexCount, vertices.Length * 2));
        return vertices.AsSpan(start, count * 4);
    }

    /// <summary>A sprite by its lower left corner and the two edges that start there.</summary>
    public void Quad(Sprite sprite, Material material, Vector2 corner, Vector2 right, Vector2 up, uint colour)
    {
        if (material.Shader == Shader.HorizontalDoor || material.Shader == Shader.VerticalDoor)
        {
            BentQuads.Draw(this, sprite, material, corner, right, up, colour);
            return;
        }

        Span<Vertex> v = Quads(1, sprite.Texture, material);
        Rect area = sprite.Area;
        float page = sprite.Texture.Page, u = area.X + area.Width, w = area.Y + area.Height;
        v[0] = new Vertex(corner.X, corner.Y, area.X, area.Y, colour, page);
        v[1] = new Vertex(corner.X + right.X, corner.Y + right.Y, u, area.Y, colour, page);
        v[2] = new Vertex(corner.X + right.X + up.X, corner.Y + right.Y + up.Y, u, w, colour, page);
        v[3] = new Vertex(corner.X + up.X, corner.Y + up.Y, area.X, w, colour, page);
    }

    internal void Add(Renderer renderer) => arrivals.Add(renderer);

    internal void Remove(Renderer renderer)
    {
        if (arrivals.Remove(renderer)) return;
        for (int i = 0; i < entryCount; i++)
        {
            if (!ReferenceEquals(entries[i].Renderer, renderer)) continue;
            entries[i].Renderer = null;
            break;
        }

        if (renderer.IsVisible) changed.Add(renderer);
        renderer.IsVisible = false;
    }

    /// <summary>Sorts all renderers and writes what each camera sees.</summary>
    /// <param name="fill">False works out only what is visible, as a game without a window needs it.</param>
    internal void Build(bool fill)
    {
        vertexCount = batchStart = verticesAhead = batchesAhead = 0;
        batches.Clear();
        texture = null;
        material = null;
        clip = null;
        Sort();
        Span<Entry> sorted = entries.AsSpan(0, entryCount);
        foreach (ref Entry entry in sorted)
        {
            entry.Renderer!.WasVisible = entry.Renderer.IsVisible;
            entry.Renderer.IsVisible = false;
        }

        foreach (Camera camera in Camera.All) Look(camera, sorted, fill);
        Look(null, sorted, fill);
        EndBatch();
        if (fill) LookAhead(sorted);
        foreach (ref Entry entry in sorted)
        {
            if (entry.Renderer!.IsVisible != entry.Renderer.WasVisible) changed.Add(entry.Renderer);
        }
    }

    /// <summary>Tells the objects of those renderers that came into view or left it.</summary>
    internal void RunVisibilityNotices()
    {
        for (int i = 0; i < changed.Count; i++)
        {
            Renderer renderer = changed[i];
            if (renderer.IsDestroyed) continue;
            IReadOnlyList<Component> components = renderer.Owner.Components;
            for (int c = 0; c < components.Count; c++)
            {
                Component component = components[c];
                if (!component.Kind.HasVisible || !component.HasWoken) continue;
                try
                {
                    if (renderer.IsVisible) component.OnVisible();
                    else component.OnInvisible();
                }
                catch (Exception e)
                {
                    Log.Exception(e, component, "a notice of visibility");
                }
            }
        }

        changed.Clear();
    }

    internal void Clear()
    {
        changed.Clear();
        arrivals.Clear();
        Array.Clear(entries);
        entryCount = 0;
    }

    /// <param name="camera">None: the overlays above all cameras.</param>
    void Look(Camera? camera, Span<Entry> sorted, bool fill)
    {
        Bounds view = default;
        if (camera is not null)
        {
            view = camera.View;
            SetView(Vector2.One / (view.Max - view.Centre).XY(), -view.Centre.XY() / (view.Max - view.Centre).XY());
        }
        else
        {
            SetView(new Vector2(2f / Screen.Width, 2f / Screen.Height), -Vector2.One);
        }

        foreach (ref Entry entry in sorted)
        {
            Renderer renderer = entry.Renderer!;
            if ((renderer.Overlay > 0) != camera is null) continue;
            if (camera is not null && !view.Touches(renderer.WorldBounds)) continue;
            renderer.IsVisible = true;
            if (fill) Draw(renderer);
        }
    }

    /// <summary>Lets some draw that nobody sees: mostly beside the view, now and then in closed windows.</summary>
    void LookAhead(Span<Entry> sorted)
    {
        const int WindowsEvery = 4;
        int shownVertices = vertexCount, shownBatches = batches.Count;
        IsAheadInWindows = ++framesAhead % WindowsEvery == 0;
        if (IsAheadInWindows) Canvas.DrawHidden(this);
        else if (Camera.Main is { } camera) LookBeside(camera, sorted);
        EndBatch();
        verticesAhead = vertexCount - shownVertices;
        batchesAhead = batches.Count - shownBatches;
    }

    /// <summary>Lets some of the renderers within a window's width of the view draw, each in its turn.</summary>
    void LookBeside(Camera camera, Span<Entry> sorted)
    {
        const int MostLookedAt = 100, MostDrawn = 10;
        Bounds near = camera.View.Grown(2 * camera.Size * camera.Aspect);
        for (int i = Math.Min(sorted.Length, MostLookedAt), drawn = 0; i > 0 && drawn < MostDrawn; i--)
        {
            lastAhead = (lastAhead + 1) % sorted.Length;
            Renderer renderer = sorted[lastAhead].Renderer!;
            if (renderer.IsVisible || renderer.Overlay > 0 || !near.Touches(renderer.WorldBounds)) continue;
            Draw(renderer);
            drawn++;
        }
    }

    void Draw(Renderer renderer)
    {
        try { renderer.Draw(this); }
        catch (Exception e) { Log.Exception(e, renderer, "drawing"); }
    }

    void SetView(Vector2 newScale, Vector2 newOffset)
    {
        EndBatch();
        scale = newScale;
        offset = newOffset;
    }

    void Switch(Texture newTexture, Material newMaterial)
    {
        // Atlas pages lie in one array: going from one to another needs no new call.
        bool same = texture is not null && texture.Page >= 0 && newTexture.Page >= 0 && ReferenceEquals(material, newMaterial);
        if (!same) EndBatch();
        texture = newTexture;
        material = newMaterial;
    }

    void EndBatch()
    {
        if (vertexCount > batchStart)
        {
            batches.Add(new Batch(batchStart / 4, (vertexCount - batchStart) / 4, texture!, material!, scale, offset, clip));
        }

        batchStart = vertexCount;
    }

    void Sort()
    {
        int count = 0;
        for (int i = 0; i < entryCount; i++)
        {
            if (entries[i].Renderer is not null) entries[count++] = entries[i];
        }

        if (count + arrivals.Count > entries.Length) Array.Resize(ref entries, Math.Max(count + arrivals.Count, entries.Length * 2));
        foreach (Renderer renderer in arrivals) entries[count++].Renderer = renderer;
        Array.Clear(entries, count, Math.Max(0, entryCount - count));
        entryCount = count;
        arrivals.Clear();

        Span<Entry> all = entries.AsSpan(0, count);
        foreach (ref Entry entry in all) entry.Key = KeyOf(entry.Renderer!);

        // Nearly in order from frame to frame, so insertion is quickest; when much has moved a full sort takes over.
        long moves = 0, most = 8L * count;
        for (int i = 1; i < all.Length; i++)
        {
            Entry entry = all[i];
            int at = i;
            while (at > 0 && entry.IsBefore(all[at - 1]))
            {
                all[at] = all[at - 1];
                at--;
            }

            all[at] = entry;
            moves += i - at;
            if (moves <= most) continue;
            all.Sort(static (a, b) => a.IsBefore(b) ? -1 : b.IsBefore(a) ? 1 : 0);
            break;
        }
    }

    static ulong KeyOf(Renderer renderer)
    {
        // Depth counts in steps of 0.00001, far to near.
        int depth = (int)MathF.Round(Math.Clamp(renderer.Transform.LocalToWorld.M43, -20000, 20000) * 100000);
        return ((ulong)(byte)(renderer.Overlay + renderer.SortingLayer) << 56) | ((ulong)(ushort)(renderer.SortingOrder + 32768) << 40)
            | ((ulong)(uint)(int.MaxValue - depth) << 8);
    }

    struct Entry
    {
        public ulong Key;
        public Renderer? Renderer;

        public readonly bool IsBefore(in Entry other) =>
            Key != other.Key ? Key < other.Key : Renderer!.InstanceId < other.Renderer!.InstanceId;
    }
}
