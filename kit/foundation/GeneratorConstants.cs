namespace Quillotar;

/// <summary>What identifies this build at its maker.</summary>
public static class GeneratorConstants
{
    public const string BUNDLE_ID = "com.quillotar.mollips";
    public const string SHARED_DATA_NAME = "group.com.quillotar.shared";
    public const string GENERATOR_NAME = "production";

    /// <summary>"0" is none.</summary>
    public const string PRODUCTION_APP_ID = "0";

    public const string APP_ID = "1";

    public static string BRANCH_NAME { get; } = Read("Branch");

    /// <summary>40 digits.</summary>
    public static string COMMIT_ID { get; } = Read("Commit");

    /// <summary>The build writes both beside the game, if it was made in a repository.</summary>
    static string Read(string name) => AppContext.GetData(name) is string { Length: > 0 } value ? value : "unknown";
}
