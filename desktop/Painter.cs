using Engine;
using Silk.NET.OpenGL;
using Material = Engine.Material;
using Shader = Engine.Shader;
using Texture = Engine.Texture;

namespace Desktop;

/// <summary>Shows a draw list: one upload of vertices a frame, then one call for each batch.</summary>
public sealed unsafe class Painter
{
    readonly GL gl;
    readonly CardTextures textures;
    readonly Dictionary<string, ShaderProgram> programs = [];
    Vertex[] placed = [];
    int quadRoom;

    // What the card was told last, so that nothing is said twice.
    ShaderProgram? program;
    Material? material;
    Texture? texture;
    Vector2 scale, offset;
    Rect? clip;

    public Painter(GL gl)
    {
        this.gl = gl;
        textures = new CardTextures(gl);
        gl.Enable(EnableCap.Blend);
        gl.ClearColor(1, 0.957f, 0.894f, 1);

        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        AddAttribute(0, 2, VertexAttribPointerType.Float, 0);
        AddAttribute(1, 2, VertexAttribPointerType.Float, 8);
        AddAttribute(2, 4, VertexAttribPointerType.UnsignedByte, 16);
        AddAttribute(3, 1, VertexAttribPointerType.Float, 20);
    }

    /// <summary>What all pictures take on the graphics card.</summary>
    public long PictureBytes => textures.Bytes;

    /// <summary>Fills the window, whose size is given in pixels.</summary>
    public void Paint(DrawList list, int width, int height)
    {
        ReadOnlySpan<Vertex> vertices = list.Vertices;
        textures.Update(list);
        Forget();
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (vertices.IsEmpty) return;

        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, Placed(vertices), BufferUsageARB.StreamDraw);
        if (vertices.Length / 4 > quadRoom) MakeIndices(vertices.Length / 4);
        foreach (ref readonly Batch batch in list.Batches)
        {
            Prepare(in batch, vertices);
            SetClip(batch.Clip, width, height);
            gl.DrawElements(PrimitiveType.Triangles, (uint)batch.QuadCount * 6, DrawElementsType.UnsignedInt,
                (void*)(batch.FirstQuad * 6 * sizeof(uint)));
        }

        SetClip(null, width, height);
    }

    /// <summary>The vertices with the place of each atlas page on the card instead of its number.</summary>
    ReadOnlySpan<Vertex> Placed(ReadOnlySpan<Vertex> vertices)
    {
        if (placed.Length < vertices.Length) placed = new Vertex[(int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length)];
        vertices.CopyTo(placed);
        float page = -1, place = 0;
        foreach (ref Vertex vertex in placed.AsSpan(0, vertices.Length))
        {
            if (vertex.Page != page) (page, place) = (vertex.Page, textures.PlaceOf((int)vertex.Page));
            vertex.Page = place;
        }

        return placed.AsSpan(0, vertices.Length);
    }

    /// <summary>Gives the card the batch's shader, material, texture and view, as far as they have changed.</summary>
    void Prepare(in Batch batch, ReadOnlySpan<Vertex> vertices)
    {
        ShaderProgram next = ProgramOf(batch.Material.Shader);
        bool changed = next != program;
        if (changed)
        {
            program = next;
            next.Use();
        }

        if (changed || batch.Scale != scale || batch.Offset != offset)
        {
            scale = batch.Scale;
            offset = batch.Offset;
            next.SetView(scale, offset);
        }

        if (changed || !ReferenceEquals(batch.Material, material))
        {
            material = batch.Material;
            gl.BlendFunc(material.Shader == Shader.Glass ? BlendingFactor.DstColor : BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
            next.SetMaterial(material, textures);
        }

        if (next.HasBounds)
        {
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (ref readonly Vertex vertex in vertices.Slice(batch.FirstQuad * 4, batch.QuadCount * 4))
            {
                min = Vector2.Min(min, new Vector2(vertex.X, vertex.Y));
                max = Vector2.Max(max, new Vector2(vertex.X, vertex.Y));
            }

            next.SetBounds(min, Vector2.Max(max - min, new Vector2(0.0001f)));
        }

        if (!ReferenceEquals(batch.Texture, texture) && (texture is not { Page: >= 0 } || batch.Texture.Page < 0))
        {
            textures.Bind(batch.Texture, 0);
        }

        texture = batch.Texture;
    }

    void SetClip(Rect? next, int width, int height)
    {
        if (next == clip) return;
        if (next is { } area)
        {
            if (clip is null) gl.Enable(EnableCap.ScissorTest);
            int left = (int)MathF.Round(area.X * width), bottom = (int)MathF.Round(area.Y * height);
            int right = (int)MathF.Round(area.Max.X * width), top = (int)MathF.Round(area.Max.Y * height);
            gl.Scissor(left, bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));
        }
        else
        {
            gl.Disable(EnableCap.ScissorTest);
        }

        clip = next;
    }

    void Forget()
    {
        program = null;
        material = null;
        texture = null;
    }

    /// <summary>Shaders are made when they are first needed: most scenes need one.</summary>
    ShaderProgram ProgramOf(Shader shader)
    {
        if (!programs.TryGetValue(shader.File, out ShaderProgram? made)) programs[shader.File] = made = new ShaderProgram(gl, shader.File);
        return made;
    }

    /// <summary>
    /// The same two triangles for every quad. They are written once, and again only when a frame has more quads than any before.
    /// </summary>
    void MakeIndices(int quads)
    {
        quadRoom = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(quads, 4096));
        uint[] indices = new uint[quadRoom * 6];
        for (uint i = 0; i < quadRoom; i++)
        {
            ReadOnlySpan<uint> quad = [i * 4, (i * 4) + 1, (i * 4) + 2, i * 4, (i * 4) + 2, (i * 4) + 3];
            quad.CopyTo(indices.AsSpan((int)i * 6));
        }

        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    void AddAttribute(uint index, int size, VertexAttribPointerType type, int start)
    {
        gl.EnableVertexAttribArray(index);
        gl.VertexAttribPointer(index, size, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(Vertex), (void*)start);
    }
}
