namespace Quillotar;

/// <summary>One A/B test: the share of players who take part (0 to 1), and where.</summary>
public sealed class AppConfigABTest
{
    public int test_id;
    public double percentage;
    public string? enabled_countries;
    public List<AppConfigABTestVariant>? variants;
}
