using Engine;
using Silk.NET.OpenGL;
using Texture = Engine.Texture;

namespace Desktop;

/// <summary>
/// The textures on the graphics card. All atlas pages lie in one array; any other texture is an array of one layer, so that
/// shaders know only one kind. Pixels that nothing shows yet go up in small portions, one a frame.
/// </summary>
sealed unsafe class CardTextures
{
    const int PortionBytes = 2 << 20;

    readonly GL gl;
    readonly byte[] portion = new byte[PortionBytes];
    readonly List<Upload> uploads = [];
    readonly List<Texture> own = [];
    readonly uint none;

    /// <summary>Newer cards make room for a texture in one step, which halves the time of the first frame.</summary>
    readonly bool takesAllLevelsAtOnce;

    /// <summary>Without a graphics card, mixing two sizes of a picture costs a third of the frame and hardly shows.</summary>
    readonly TextureMinFilter filter;
    uint pages;
    int pageCount, pageLevels, nextToCheck;

    public CardTextures(GL gl)
    {
        this.gl = gl;
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        takesAllLevelsAtOnce = gl.IsExtensionPresent("GL_ARB_texture_storage");
        filter = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.Ordinal)
            ? TextureMinFilter.LinearMipmapNearest
            : TextureMinFilter.LinearMipmapLinear;
        none = Create(1, 1, 1, 1, repeats: false);
    }

    /// <summary>Takes what is due before a frame is drawn: every page that it shows, and a portion of the others.</summary>
    public void Update(ReadOnlySpan<Vertex> vertices)
    {
        DeleteOneThatIsGone();
        int pagesNeeded = 0, levels = 0;
        while (Texture.Waiting.TryDequeue(out Texture? texture))
        {
            texture.BeginReading();
            if (IndexOf(texture) is >= 0 and int outdated) uploads.RemoveAt(outdated);
            uploads.Add(new Upload(texture));
            if (texture.Page >= pagesNeeded) (pagesNeeded, levels) = (texture.Page + 1, texture.LevelCount);
        }

        if (uploads.Count == 0) return;
        if (pagesNeeded > pageCount) Grow(pagesNeeded, levels);

        for (int i = 0; i < vertices.Length; i += 4) FinishPage((int)vertices[i].Page);
        int next = uploads.FindIndex(static upload => upload.Texture.IsReady);
        if (next >= 0 && Continue(uploads[next])) uploads.RemoveAt(next);
    }

    /// <summary>Makes a texture the one that the shaders see as number <paramref name="unit"/>; none is clear all over.</summary>
    public void Bind(Texture? texture, int unit)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2DArray, NameOf(texture));
    }

    uint NameOf(Texture? texture)
    {
        if (texture is null || !Liveness.IsAlive(texture)) return none;
        if (texture.Page >= 0) return pages;
        if (texture.IsPainted) return TakePaint(texture);
        Finish(IndexOf(texture));
        return texture.Handle is uint name ? name : none;
    }

    /// <summary>Sends what code has painted since the last frame.</summary>
    uint TakePaint(Texture texture)
    {
        uint name = MakeRoom(texture);
        PixelArea fresh = texture.Fresh;
        if (fresh.IsEmpty || texture.Bitmap is not { } paint) return name;
        texture.Fresh = default;
        gl.BindTexture(TextureTarget.Texture2DArray, name);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, texture.Width);
        gl.TexSubImage3D<uint>(TextureTarget.Texture2DArray, 0, fresh.Left, fresh.Bottom, 0, (uint)fresh.Width, (uint)fresh.Height, 1,
            PixelFormat.Rgba, PixelType.UnsignedByte, paint.Pixels[((fresh.Bottom * texture.Width) + fresh.Left)..]);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        return name;
    }

    int IndexOf(Texture texture)
    {
        for (int i = 0; i < uploads.Count; i++)
        {
            if (ReferenceEquals(uploads[i].Texture, texture)) return i;
        }

        return -1;
    }

    void FinishPage(int page)
    {
        for (int i = 0; page >= 0 && i < uploads.Count; i++)
        {
            if (uploads[i].Texture.Page == page) Finish(i);
        }
    }

    void Finish(int upload)
    {
        if (upload < 0) return;
        while (!Continue(uploads[upload])) { }
        uploads.RemoveAt(upload);
    }

    /// <summary>Sends the next rows. True when the texture is complete, or as complete as a damaged file allows.</summary>
    bool Continue(Upload upload)
    {
        Texture texture = upload.Texture;
        if (!Liveness.IsAlive(texture)) return true;
        try
        {
            upload.Pixels ??= texture.Open();
            gl.BindTexture(TextureTarget.Texture2DArray, texture.Page >= 0 ? pages : MakeRoom(texture));
            if (!SendPortion(upload)) return false;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Exception(e, texture.Name, "reading a picture");
        }

        upload.Pixels?.Dispose();
        texture.Drop();
        return true;
    }

    /// <summary>True when it was the last one.</summary>
    bool SendPortion(Upload upload)
    {
        Texture texture = upload.Texture;
        for (int left = PortionBytes; left > 0;)
        {
            int width = Math.Max(1, texture.Width >> upload.Level), height = Math.Max(1, texture.Height >> upload.Level);
            int rows = Math.Clamp(left / (width * 4), 1, height - upload.Row);
            Span<byte> pixels = portion.AsSpan(0, rows * width * 4);
            upload.Pixels!.ReadExactly(pixels);
            gl.TexSubImage3D<byte>(TextureTarget.Texture2DArray, upload.Level, 0, upload.Row, Math.Max(0, texture.Page),
                (uint)width, (uint)rows, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);

            left -= pixels.Length;
            upload.Row += rows;
            if (upload.Row < height) continue;
            upload.Row = 0;
            if (++upload.Level < texture.LevelCount) continue;
            if (texture.LevelCount == 1) gl.GenerateMipmap(TextureTarget.Texture2DArray);
            return true;
        }

        return false;
    }

    /// <summary>The card's number of a texture of its own.</summary>
    uint MakeRoom(Texture texture)
    {
        if (texture.Handle is uint name) return name;
        int levels = texture.LevelCount > 1 || texture.IsPainted ? texture.LevelCount : 1 + BitOperations.Log2((uint)Math.Max(texture.Width, texture.Height));
        name = Create(texture.Width, texture.Height, 1, levels, texture.Repeats);
        texture.Handle = name;
        own.Add(texture);
        return name;
    }

    /// <summary>Makes room for more pages. Those that are there move over.</summary>
    void Grow(int count, int levels)
    {
        uint old = pages;
        int oldCount = pageCount;
        pages = Create(Texture.PageSize, Texture.PageSize, count, levels, repeats: false);
        pageCount = count;
        if (old == 0)
        {
            pageLevels = levels;
            return;
        }

        uint buffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        for (int page = 0; page < oldCount; page++)
        {
            for (int level = 0; level < Math.Min(levels, pageLevels); level++)
            {
                uint size = (uint)(Texture.PageSize >> level);
                gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, old, level, page);
                gl.CopyTexSubImage3D(TextureTarget.Texture2DArray, level, 0, 0, page, 0, 0, size, size);
            }
        }

        pageLevels = levels;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.DeleteFramebuffer(buffer);
        gl.DeleteTexture(old);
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

    /// <summary>Looks at one texture a frame, which finds each soon enough.</summary>
    void DeleteOneThatIsGone()
    {
        if (own.Count == 0) return;
        nextToCheck = (nextToCheck + 1) % own.Count;
        Texture texture = own[nextToCheck];
        if (Liveness.IsAlive(texture)) return;
        gl.DeleteTexture((uint)texture.Handle!);
        texture.Handle = null;
        own.RemoveAt(nextToCheck);
    }

    /// <summary>A texture on its way, and how far it has come.</summary>
    sealed class Upload(Texture texture)
    {
        public Texture Texture => texture;

        public Stream? Pixels { get; set; }

        public int Level, Row;
    }
}
