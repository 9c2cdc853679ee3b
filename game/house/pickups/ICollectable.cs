namespace Mollips;

/// <summary>Something that lies on the floor and is there again on the next visit.</summary>
public interface ICollectable
{
    CollectibleData GetData();
}
