namespace Mollips;

/// <summary>How long the piggy bank still needs.</summary>
public sealed class MachineTimer : CountdownBubble
{
}
