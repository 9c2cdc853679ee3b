namespace Mollips;

/// <summary>The record of one thing that lies on the floor.</summary>
public sealed class CollectibleData
{
    public CollectibleType type;
    public Vector3 position;

    /// <summary>Of the currency or of the food.</summary>
    public string key = "";

    public int amount;
    public bool showHintIfNotPickedUp;

    /// <summary>Given by whoever laid it there; may be empty.</summary>
    public string id = "";

    /// <summary>It collects itself after a while.</summary>
    public bool expires;

    public bool dropAnimated;
}
