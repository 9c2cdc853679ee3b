namespace Mollips;

/// <summary>The list of those who made the game; it always opens at its top.</summary>
public sealed class CreditsTabUI : Component
{
    public required ScrollView scrollRect;

    protected override void OnEnabled() => scrollRect.NormalizedPosition = scrollRect.NormalizedPosition with { Y = 1 };
}
