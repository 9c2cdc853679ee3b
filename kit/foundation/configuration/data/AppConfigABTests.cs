namespace Quillotar;

/// <summary>All running A/B tests.</summary>
public sealed class AppConfigABTests
{
    public string? enabled_countries;
    public List<AppConfigABTest>? tests;
}
