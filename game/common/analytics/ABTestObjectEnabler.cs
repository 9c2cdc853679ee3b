namespace Mollips;

/// <summary>Belongs to things that only one variant of an A/B test shows. No test runs in the game, so they never show.</summary>
public sealed class ABTestObjectEnabler : Component
{
    public int testID, variantID;

    protected override void Wake() => Owner.SetActive(false);
}
