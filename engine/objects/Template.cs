namespace Engine;

/// <summary>An object tree that never woke: a builder function that makes it anew for each copy.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    public string Name => name;

    /// <summary>A copy at the template's own place. An active one has woken when this returns.</summary>
    public SceneObject Copy() => Lifecycle.Build(Make);

    /// <summary>A copy at this place in the world, not turned.</summary>
    public SceneObject Copy(Vector3 position) => Lifecycle.Build(() =>
    {
        SceneObject copy = Make();
        copy.Transform.Position = position;
        copy.Transform.Rotation = Quaternion.Identity;
        return copy;
    });

    /// <summary>A copy below this object, with the template's own local placement.</summary>
    public SceneObject Copy(SceneObject parent) => Lifecycle.Build(() =>
    {
        SceneObject copy = Make();
        copy.Transform.SetParent(parent.Transform, keepWorld: false);
        return copy;
    });

    SceneObject Make()
    {
        SceneObject copy = build();
        if (copy.Name == "") copy.Name = name;
        return copy;
    }
}
