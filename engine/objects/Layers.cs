namespace Engine;

/// <summary>Layers of objects and sets of them: which colliders a query sees, and what a camera draws.</summary>
public static class Layers
{
    public const int Default = 0, TransparentFX = 1, IgnoreRaycast = 2, Background = 3, Water = 4, UI = 5;

    /// <summary>What queries see unless they name layers.</summary>
    public const int DefaultMask = ~(1 << IgnoreRaycast);

    static readonly Dictionary<string, int> numbers = new()
    {
        ["Default"] = Default,
        ["TransparentFX"] = TransparentFX,
        ["IgnoreRaycast"] = IgnoreRaycast,
        ["Ignore Raycast"] = IgnoreRaycast,
        ["Background"] = Background,
        ["Water"] = Water,
        ["UI"] = UI,
    };

    /// <summary>The number of a layer, -1 for an unknown name.</summary>
    public static int Number(string name) => numbers.GetValueOrDefault(name, -1);

    /// <summary>The set of these layers; unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
        {
            if (Number(name) is >= 0 and int number) mask |= 1 << number;
        }

        return mask;
    }

    /// <summary>Gives a name to a layer of the game's own, from 6 on.</summary>
    public static void Register(string name, int number) => numbers[name] = number;
}
