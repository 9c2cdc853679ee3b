namespace Mollips;

/// <summary>Offers to shorten the time until an egg hatches.</summary>
public sealed class EggSkipUI : UserInterfaceBase
{
}
