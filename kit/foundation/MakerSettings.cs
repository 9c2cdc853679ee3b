using System.Reflection;

namespace Quillotar;

/// <summary>What the maker of this build has set in <c>maker.props</c>; see <c>maker.sample.props</c>.</summary>
public static class MakerSettings
{
    static readonly Dictionary<string, string?> settings = typeof(MakerSettings).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().ToDictionary(static setting => setting.Key, static setting => setting.Value);

    /// <returns>Empty when it is not set.</returns>
    public static string Get(string name) => settings.GetValueOrDefault(name) ?? "";
}
