namespace Engine;

/// <summary>Layers of objects and sets of them: which colliders a query sees, and what a camera draws.</summary>
public static class Layers
{
    public const int Default = 0, TransparentFX = 1, IgnoreRaycast = 2, Background = 3, Water = 4, UI = 5;

    /// <summary>What queries see unless they name layers.</summary>
    public const int DefaultMask = ~(1 << IgnoreRaycast);
}
