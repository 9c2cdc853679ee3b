using System.Reflection;
using Engine;
using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>
/// A shader on the graphics card. Its uniforms that begin with an underscore take the material's value of the same name, or keep
/// the one written in the shader where the material has none.
/// </summary>
sealed class ShaderProgram
{
    /// <summary>The game's own shaders lie in its folders, beside what they draw.</summary>
    static readonly Assembly[] homes = [typeof(ShaderProgram).Assembly, typeof(Mollips.SceneList).Assembly];

    readonly GL gl;
    readonly uint program;
    readonly int view, bounds;
    readonly List<Value> values = [];
    readonly List<Picture> pictures = [];

    /// <param name="file">A fragment shader in a folder shaders/, without its ending.</param>
    public ShaderProgram(GL gl, string file)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, Source("quad.vert"));
        uint fragment = Compile(ShaderType.FragmentShader, "#version 330 core\n" + Source("surface.glsl") + Source(file + ".frag"));
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
        {
            throw new InvalidOperationException($"{file}: {gl.GetProgramInfoLog(program)}");
        }

        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        gl.UseProgram(program);
        view = gl.GetUniformLocation(program, "view");
        bounds = gl.GetUniformLocation(program, "bounds");
        int count = gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++) FindUniform(gl.GetActiveUniform(program, i, out _, out UniformType type), type);
    }

    /// <summary>Its batches need <see cref="SetBounds"/>.</summary>
    public bool HasBounds => bounds >= 0;

    public void Use() => gl.UseProgram(program);

    public void SetView(Vector2 scale, Vector2 offset) => gl.Uniform4(view, scale.X, scale.Y, offset.X, offset.Y);

    public void SetBounds(Vector2 min, Vector2 size) => gl.Uniform4(bounds, min.X, min.Y, size.X, size.Y);

    /// <summary>Gives the shader all values and textures of a material.</summary>
    public void SetMaterial(Material material, CardTextures textures)
    {
        foreach (Value value in values)
        {
            Vector4 v = material.Values.TryGetValue(value.Name, out Vector4 set) ? set : value.Default;
            if (value.IsVector) gl.Uniform4(value.Location, v.X, v.Y, v.Z, v.W);
            else gl.Uniform1(value.Location, v.X);
        }

        foreach (Picture picture in pictures)
        {
            textures.Bind(material.GetTexture(picture.Name), picture.Unit);
        }
    }

    void FindUniform(string name, UniformType type)
    {
        int location = gl.GetUniformLocation(program, name);
        if (!name.StartsWith('_')) return;
        if (type == UniformType.Sampler2DArray)
        {
            // Unit 0 is the batch's own texture.
            int unit = pictures.Count + 1;
            gl.Uniform1(location, unit);
            pictures.Add(new Picture(name, unit));
            return;
        }

        Span<float> start = stackalloc float[4];
        gl.GetUniform(program, location, start);
        values.Add(new Value(name, location, type == UniformType.FloatVec4, new Vector4(start)));
    }

    uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        return gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0
            ? shader
            : throw new InvalidOperationException($"{gl.GetShaderInfoLog(shader)}\n{source}");
    }

    static string Source(string file)
    {
        using Stream? stream = homes.Select(home => home.GetManifestResourceStream("shaders/" + file)).FirstOrDefault(static found => found is not null);
        return stream is null ? throw new FileNotFoundException($"No shader {file}") : new StreamReader(stream).ReadToEnd();
    }

    readonly record struct Value(string Name, int Location, bool IsVector, Vector4 Default);

    readonly record struct Picture(string Name, int Unit);
}
