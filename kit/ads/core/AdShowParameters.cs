namespace Quillotar;

/// <summary>How an ad is to be shown, where the place alone does not say it.</summary>
public sealed class AdShowParameters;
