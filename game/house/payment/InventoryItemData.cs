namespace Mollips;

/// <summary>Something of the player's, or a place for it. What equals it would do in its place.</summary>
/// <param name="key">Of a currency, or the number of a crafted item; empty until one is chosen.</param>
/// <param name="drawingTemplate">Of a drawing.</param>
public sealed class InventoryItemData(string key, ItemType itemType, TemplateType drawingTemplate = TemplateType.Picture)
{
    public string key = key;
    public ItemType itemType = itemType;
    public TemplateType drawingTemplate = drawingTemplate;

    /// <summary>Any drawing made for the same, any hat, or the same currency.</summary>
    public override bool Equals(object? other) => other is InventoryItemData item && item.itemType == itemType && itemType switch
    {
        ItemType.Drawing => item.drawingTemplate == drawingTemplate,
        ItemType.Hat => true,
        _ => item.key == key,
    };

    public override int GetHashCode() => itemType switch
    {
        ItemType.Drawing => HashCode.Combine(itemType, drawingTemplate),
        ItemType.Hat => itemType.GetHashCode(),
        _ => HashCode.Combine(itemType, key),
    };
}
