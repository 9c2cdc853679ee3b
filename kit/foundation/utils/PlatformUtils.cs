namespace Quillotar.Utils;

public static class PlatformUtils
{
    /// <summary>Names the configuration file and the deep links of this build, on a desktop too.</summary>
    public static string GetCurrentPlatformName(string fallback = "android") => fallback;
}
