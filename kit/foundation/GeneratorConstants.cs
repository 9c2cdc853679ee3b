using System.Reflection;

namespace Quillotar;

/// <summary>What identifies this build at its maker.</summary>
public static class GeneratorConstants
{
    public const string BUNDLE_ID = "com.quillotar.mollips";
    public const string SHARED_DATA_NAME = "group.com.quillotar.shared";
    public const string GENERATOR_NAME = "production";
    public const string BRANCH_NAME = "main";

    /// <summary>"0" is none.</summary>
    public const string PRODUCTION_APP_ID = "0";

    public const string APP_ID = "1";

    /// <summary>The 40 digits of the commit that was built; empty for a build outside a repository.</summary>
    public static string COMMIT_ID { get; } = typeof(GeneratorConstants).Assembly
        .GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+').ElementAtOrDefault(1) ?? "";
}
