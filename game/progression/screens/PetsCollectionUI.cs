namespace Mollips;

/// <summary>All creatures, those still to be found among them.</summary>
public sealed class PetsCollectionUI : UserInterfaceBase
{
}
