using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Tells whether what a reference of any type points to is still there; interfaces know nothing of == null.</summary>
public static class Liveness
{
    public static bool IsAlive([NotNullWhen(true)] this object? reference) =>
        reference is not null and not Destroyable { IsDestroyed: true };

    /// <summary>None in place of what has been destroyed: for properties whose callers ask with ?. and is.</summary>
    public static T? Living<T>(this T? thing) where T : Destroyable => thing == null ? null : thing;

    /// <summary>True as soon as it is none, destroyed, or going to be at the end of this frame.</summary>
    public static bool IsMarked([NotNullWhen(false)] this object? reference) => reference is null or Destroyable { IsMarked: true };
}
