namespace Quillotar;

/// <summary>What IronSource tells of one show: who had the ad, and what it pays.</summary>
/// <param name="revenue">In dollars.</param>
public sealed record IronSourceImpressionData(
    string? auctionId, string? placement, string? adNetwork, string? instanceId, string? instanceName, string? adUnit, double? revenue);
