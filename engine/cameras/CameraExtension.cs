namespace Engine;

/// <summary>Stands beside a <see cref="VirtualCamera"/> and may correct where it goes.</summary>
public abstract class CameraExtension : Component
{
    /// <summary>After it has turned to its target, before it is kept inside its area.</summary>
    protected internal virtual void AfterFraming(ref Vector3 position) { }
}
