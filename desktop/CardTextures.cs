using Engine;
using Silk.NET.OpenGL;
using Texture = Engine.Texture;

namespace Desktop;

/// <summary>
/// The textures on the graphics card, which has room for some of them: what a frame shows is there, what stands beside the view comes
/// in small portions, and what nobody has needed for longest makes room. Atlas pages lie in one array, each wherever there is a
/// place; any other texture is an array of one layer, so that shaders know only one kind.
/// </summary>
sealed unsafe class CardTextures
{
    /// <summary>
    /// So many atlas pages fit on the card at most, 213 MB with their smaller sizes: the full house and its largest window. Small
    /// scenes make room for half of them. A scene finds out while the iris is closed, since making room anew takes long.
    /// </summary>
    const int MostPlaces = 40, PlacesAtOnce = 20;

    /// <summary>What all other textures may take.</summary>
    const long OwnBytesLimit = 42 << 20;

    /// <summary>So many textures are read at once before anybody sees them.</summary>
    const int MostAhead = 4;

    /// <summary>And so many of those that a frame shows: more at once would only take memory.</summary>
    const int ReadsAtOnce = 4;

    /// <summary>What was needed within so many frames does not make room for what only might be.</summary>
    const int Recently = 30;

    /// <summary>As <see cref="Recently"/>, for pictures of closed windows: longer than it takes to look through all of them.</summary>
    const int Lately = 1800;

    static readonly int pageLevels = 1 + BitOperations.Log2(Texture.PageSize);

    readonly GL gl;
    readonly List<Entry> own = [], coming = [];
    readonly uint none;

    /// <summary>Newer cards make room for a texture in one step, which halves the time of the first frame.</summary>
    readonly bool takesAllLevelsAtOnce;

    /// <summary>And they copy from one to another.</summary>
    readonly bool copiesItself;

    /// <summary>Without a graphics card, mixing two sizes of a picture costs a third of the frame and hardly shows.</summary>
    readonly TextureMinFilter filter;

    Entry?[] places = [];
    uint pages;
    long frame, ownBytes;
    int pagesShown, nextToCheck, restBeforeGoing;

    public CardTextures(GL gl)
    {
        this.gl = gl;
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        takesAllLevelsAtOnce = gl.IsExtensionPresent("GL_ARB_texture_storage");
        copiesItself = gl.IsExtensionPresent("GL_ARB_copy_image");
        filter = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.Ordinal)
            ? TextureMinFilter.LinearMipmapNearest
            : TextureMinFilter.LinearMipmapLinear;
        none = Create(1, 1, 1, 1, repeats: false);
    }

    /// <summary>What all of them take on the card.</summary>
    public long Bytes => (places.Length * (long)Size(Texture.PageSize, Texture.PageSize, pageLevels)) + ownBytes;

    /// <summary>Brings everything that a frame shows, and a portion of what may come next.</summary>
    public void Update(DrawList list)
    {
        frame++;
        DeleteOneThatIsGone();
        Visit(list.Batches, list.Vertices, isShown: true);
        int count = PlacesFor(pagesShown);
        if (count > places.Length)
        {
            MakePlaces(count);

            // Pages that could not be copied are wanted once more.
            Visit(list.Batches, list.Vertices, isShown: true);
        }

        while (NextShown() is { } shown) Continue(shown, isShown: true);

        restBeforeGoing = list.IsAheadInWindows ? Lately : Recently;
        Visit(list.BatchesAhead, list.VerticesAhead, isShown: false);
        foreach (Entry entry in coming) entry.Read();
        if (coming.Find(static entry => entry.Reader!.IsReady) is { } next) Continue(next, isShown: false);
    }

    /// <summary>The layer on which the card has an atlas page that this frame shows.</summary>
    public int PlaceOf(int page) => Texture.AtPage(page)?.Handle is Entry entry ? entry.Place : 0;

    /// <summary>Makes a texture the one that the shaders see as number <paramref name="unit"/>; none is clear all over.</summary>
    public void Bind(Texture? texture, int unit)
    {
        uint name = texture is null || !Liveness.IsAlive(texture) ? none
            : texture.Page >= 0 ? pages
            : texture.Handle is Entry entry ? entry.Name
            : none;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2DArray, name);
    }

    /// <summary>How many bytes a picture has with so many of its sizes.</summary>
    static int Size(int width, int height, int levels)
    {
        int size = 0;
        for (int level = 0; level < levels; level++) size += 4 * Math.Max(1, width >> level) * Math.Max(1, height >> level);
        return size;
    }

    /// <summary>Half as many again, for what comes and goes. A frame that shows more pages than the card should hold has them all.</summary>
    static int PlacesFor(int shown)
    {
        int steps = ((shown * 3 / 2) + PlacesAtOnce - 1) / PlacesAtOnce;
        return Math.Max(shown, Math.Min(steps * PlacesAtOnce, MostPlaces));
    }

    /// <summary>Of the next ones that this frame shows and that are read at once, the first that is ready, or will be.</summary>
    Entry? NextShown()
    {
        Entry? first = null, ready = null;
        int count = 0;
        foreach (Entry entry in coming)
        {
            if (entry.LastUse != frame) continue;
            entry.Read();
            first ??= entry;
            if (entry.Reader!.IsReady) ready ??= entry;
            if (++count == ReadsAtOnce) break;
        }

        return ready ?? first;
    }

    /// <summary>Sees to all textures of a part of the draw list.</summary>
    void Visit(ReadOnlySpan<Batch> batches, ReadOnlySpan<Vertex> vertices, bool isShown)
    {
        foreach (ref readonly Batch batch in batches)
        {
            if (batch.Texture.Page < 0) Want(batch.Texture, isShown);
            foreach (Texture? texture in batch.Material.Textures)
            {
                if (texture is { Page: < 0 }) Want(texture, isShown);
            }
        }

        if (isShown) pagesShown = 0;
        for (int i = 0, last = -1; i < vertices.Length; i += 4)
        {
            int page = (int)vertices[i].Page;
            if (page != last && Texture.AtPage(page) is { } texture && Want(texture, isShown) && isShown) pagesShown++;
            last = page;
        }
    }

    /// <summary>Notes that a texture is needed, and lets it be read when the card lacks it. True the first time in a frame.</summary>
    bool Want(Texture texture, bool isShown)
    {
        if (!Liveness.IsAlive(texture)) return false;
        if (texture.IsPainted)
        {
            if (isShown) TakePaint(texture);
            return false;
        }

        Entry? entry = texture.Handle as Entry;
        if (entry is null)
        {
            if (!isShown && (coming.Count >= MostAhead || !HasRoom(texture))) return false;
            texture.Handle = entry = new Entry(texture);
            entry.Begin();
            coming.Add(entry);
        }
        else if (texture.Levels is not null)
        {
            if (!entry.IsComing) coming.Add(entry);
            entry.Begin();
        }

        bool isFirst = entry.LastUse != frame;
        entry.LastUse = frame;
        return isFirst;
    }

    /// <summary>Sends what code has painted since the last frame.</summary>
    void TakePaint(Texture texture)
    {
        Entry entry = texture.Handle as Entry ?? new Entry(texture);
        texture.Handle = entry;
        MakeOwn(entry, isShown: true);
        PixelArea fresh = texture.Fresh;
        if (fresh.IsEmpty || texture.Bitmap is not { } paint) return;
        texture.Fresh = default;
        gl.BindTexture(TextureTarget.Texture2DArray, entry.Name);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, texture.Width);
        gl.TexSubImage3D<uint>(TextureTarget.Texture2DArray, 0, fresh.Left, fresh.Bottom, 0, (uint)fresh.Width, (uint)fresh.Height, 1,
            PixelFormat.Rgba, PixelType.UnsignedByte, paint.Pixels[((fresh.Bottom * texture.Width) + fresh.Left)..]);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    /// <summary>Sends a portion of the pixels.</summary>
    void Continue(Entry entry, bool isShown)
    {
        Texture texture = entry.Texture;
        if (!(texture.Page >= 0 ? TakePlace(entry, isShown) : MakeOwn(entry, isShown)))
        {
            Forget(entry);
            return;
        }

        gl.BindTexture(TextureTarget.Texture2DArray, texture.Page >= 0 ? pages : entry.Name);
        if (!Send(entry, entry.Reader!)) return;
        if (texture.LevelCount == 1) gl.GenerateMipmap(TextureTarget.Texture2DArray);
        entry.Release();
        coming.Remove(entry);
    }

    /// <summary>True when the last row has gone.</summary>
    bool Send(Entry entry, TextureReader reader)
    {
        Texture texture = entry.Texture;
        ReadOnlySpan<byte> pixels = reader.Portion;
        while (entry.Level < texture.LevelCount)
        {
            int width = Math.Max(1, texture.Width >> entry.Level), height = Math.Max(1, texture.Height >> entry.Level);
            int rows = Math.Min(pixels.Length / (width * 4), height - entry.Row), size = rows * width * 4;
            if (rows == 0)
            {
                reader.Continue(pixels);
                return false;
            }

            gl.TexSubImage3D(TextureTarget.Texture2DArray, entry.Level, 0, entry.Row, Math.Max(0, entry.Place),
                (uint)width, (uint)rows, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels[..size]);
            pixels = pixels[size..];
            entry.Row += rows;
            if (entry.Row < height) continue;
            entry.Row = 0;
            entry.Level++;
        }

        return true;
    }

    /// <summary>Makes a larger array of pages. Where the card cannot copy them there by itself, they are read again.</summary>
    void MakePlaces(int count)
    {
        uint former = pages;
        pages = Create(Texture.PageSize, Texture.PageSize, count, pageLevels, repeats: false);
        for (int level = 0; level < pageLevels && copiesItself && places.Length > 0; level++)
        {
            uint size = (uint)Texture.PageSize >> level;
            gl.CopyImageSubData(former, CopyImageSubDataTarget.Texture2DArray, level, 0, 0, 0,
                pages, CopyImageSubDataTarget.Texture2DArray, level, 0, 0, 0, size, size, (uint)places.Length);
        }

        for (int i = 0; i < places.Length && !copiesItself; i++)
        {
            if (places[i] is { } entry) Forget(entry);
            places[i] = null;
        }

        if (former != 0) gl.DeleteTexture(former);
        Array.Resize(ref places, count);
    }

    /// <summary>True when a texture may come that nobody sees yet.</summary>
    bool HasRoom(Texture texture) => texture.Page >= 0
        ? FindPlace(isShown: false) >= 0
        : ownBytes + Size(texture.Width, texture.Height, texture.LevelCount) <= OwnBytesLimit || OldestOwn(isShown: false) is not null;

    /// <param name="isShown">What comes instead is seen in this frame.</param>
    bool MayGo(Entry entry, bool isShown) => entry.Texture.File is not null
        && (isShown ? entry.LastUse < frame : !entry.IsComing && entry.LastUse < frame - restBeforeGoing);

    /// <summary>A free place, or that of the page that nobody has needed for longest; -1 if all have to stay.</summary>
    int FindPlace(bool isShown)
    {
        int found = -1;
        for (int i = 0; i < places.Length; i++)
        {
            if (places[i] is not { } entry) return i;
            if (MayGo(entry, isShown) && (found < 0 || entry.LastUse < places[found]!.LastUse)) found = i;
        }

        return found;
    }

    bool TakePlace(Entry entry, bool isShown)
    {
        if (entry.Place >= 0) return true;
        int place = FindPlace(isShown);
        if (place < 0) return false;
        if (places[place] is { } former) Forget(former);
        places[place] = entry;
        entry.Place = place;
        return true;
    }

    Entry? OldestOwn(bool isShown)
    {
        Entry? oldest = null;
        foreach (Entry entry in own)
        {
            if (MayGo(entry, isShown) && (oldest is null || entry.LastUse < oldest.LastUse)) oldest = entry;
        }

        return oldest;
    }

    /// <summary>Gives a texture an array of its own.</summary>
    bool MakeOwn(Entry entry, bool isShown)
    {
        if (entry.Name != 0) return true;
        Texture texture = entry.Texture;
        int levels = texture.IsPainted ? 1 : 1 + BitOperations.Log2((uint)Math.Max(texture.Width, texture.Height));
        int size = Size(texture.Width, texture.Height, levels);
        while (ownBytes + size > OwnBytesLimit && OldestOwn(isShown) is { } oldest) Delete(oldest);

        // What code has made is not read a second time: the player's drawings would be gone.
        if (ownBytes + size > OwnBytesLimit && !isShown && texture.File is not null) return false;
        entry.Name = Create(texture.Width, texture.Height, 1, levels, texture.Repeats);
        entry.Size = size;
        ownBytes += size;
        own.Add(entry);
        return true;
    }

    void Delete(Entry entry)
    {
        gl.DeleteTexture(entry.Name);
        ownBytes -= entry.Size;
        own.Remove(entry);
        Forget(entry);
    }

    void Forget(Entry entry)
    {
        entry.Texture.Handle = null;
        entry.Release();
        coming.Remove(entry);
    }

    /// <summary>Looks at one texture a frame, which finds each soon enough.</summary>
    void DeleteOneThatIsGone()
    {
        if (own.Count == 0) return;
        nextToCheck = (nextToCheck + 1) % own.Count;
        if (!Liveness.IsAlive(own[nextToCheck].Texture)) Delete(own[nextToCheck]);
    }

    uint Create(int width, int height, int layers, int levels, bool repeats)
    {
        uint name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, name);
        if (takesAllLevelsAtOnce)
        {
            gl.TexStorage3D(TextureTarget.Texture2DArray, (uint)levels, SizedInternalFormat.Rgba8, (uint)width, (uint)height, (uint)layers);
        }

        for (int level = 0; level < levels && !takesAllLevelsAtOnce; level++)
        {
            gl.TexImage3D(TextureTarget.Texture2DArray, level, InternalFormat.Rgba8, (uint)Math.Max(1, width >> level),
                (uint)Math.Max(1, height >> level), (uint)layers, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }

        int wrap = (int)(repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureMaxLevel, levels - 1);
        Set(TextureParameterName.TextureMinFilter, (int)filter);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);

        // A little crisper than plain mixing of two sizes, and still without a shimmer.
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureLodBias, -0.4f);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
        return name;
    }

    void Set(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2DArray, name, value);

    /// <summary>A texture on the card, or on its way there.</summary>
    sealed class Entry(Texture texture)
    {
        public Texture Texture => texture;

        /// <summary>The card does not have all of it yet.</summary>
        public bool IsComing { get; private set; }

        /// <summary>Brings its pixels, from when they are read until the card has them.</summary>
        public TextureReader? Reader { get; private set; }

        /// <summary>The frame that last needed it.</summary>
        public long LastUse { get; set; }

        /// <summary>Of an atlas page: its layer in the array of pages.</summary>
        public int Place { get; set; } = -1;

        /// <summary>Of any other: the card's name for it, and its bytes there.</summary>
        public uint Name { get; set; }

        public int Size { get; set; }

        /// <summary>How far its pixels have gone.</summary>
        public int Level, Row;

        /// <summary>Comes anew: code has made other pixels, or nobody has read the file yet.</summary>
        public void Begin()
        {
            Release();
            Level = Row = 0;
            IsComing = true;
        }

        /// <summary>Begins to read it, once.</summary>
        public void Read() => Reader ??= new TextureReader(texture, CardTextures.Size(texture.Width, texture.Height, texture.LevelCount));

        /// <summary>The pixels are no longer needed here.</summary>
        public void Release()
        {
            Reader?.Close();
            Reader = null;
            IsComing = false;
        }
    }
}
