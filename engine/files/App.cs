using System.Reflection;

namespace Engine;

/// <summary>What the build says of itself.</summary>
public static class App
{
    static readonly Assembly assembly = typeof(App).Assembly;

    public static string Name { get; } = assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? "Game";

    /// <summary>Exactly three numbers: "1.0.0".</summary>
    public static string Version { get; } = assembly.GetName().Version!.ToString(3);
}
