using Engine;

namespace Mollips;

/// <summary>All creatures of the game, by key, in their order.</summary>
public sealed class AnimalManagerData : DataAsset
{
    public List<DisplayKVP<AnimalData>> animalDict = [];
}
