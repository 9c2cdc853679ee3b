namespace Engine;

/// <summary>A shader with its values, which have names. Whoever shares it changes with it.</summary>
public sealed class Material(Shader shader) : Destroyable
{
    readonly Dictionary<string, Vector4> values = [];
    readonly Dictionary<string, Texture?> textures = [];

    /// <summary>What renderers without a material of their own use. Never change it.</summary>
    public static Material Standard { get; } = new(Shader.Standard);

    public Shader Shader => shader;

    /// <summary>Multiplies everything drawn with it.</summary>
    public Colour Colour { get; set; } = Colour.White;

    public IReadOnlyDictionary<string, Vector4> Values => values;

    public Dictionary<string, Texture?>.ValueCollection Textures => textures.Values;

    public float GetFloat(string name) => values.GetValueOrDefault(name).X;

    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => values[name] = new Vector4(value);

    public void SetInt(string name, int value) => values[name] = new Vector4(value);

    public void SetColour(string name, Colour value) => values[name] = value.ToVector();

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? texture) => textures[name] = texture;

    /// <summary>How often a texture repeats, and where it begins.</summary>
    public void SetTiling(string name, Vector2 repeats, Vector2 offset = default) =>
        values[name + "_ST"] = new Vector4(repeats, offset.X, offset.Y);

    public Material Copy()
    {
        Material copy = new(shader) { Name = Name, Colour = Colour };
        foreach ((string name, Vector4 value) in values) copy.values[name] = value;
        foreach ((string name, Texture? texture) in textures) copy.textures[name] = texture;
        return copy;
    }
}
