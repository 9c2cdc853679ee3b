namespace Engine;

/// <summary>Something of an object that a tween can change.</summary>
public sealed class TweenProperty(Func<Destroyable, Vector4> read, Action<Destroyable, Vector4> write)
{
    internal Vector4 Read(Destroyable target) => read(target);

    internal void Write(Destroyable target, Vector4 value) => write(target, value);
}
