namespace Mollips;

/// <summary>How long an egg still needs to hatch.</summary>
public sealed class AnimalTimer : CountdownBubble
{
}
