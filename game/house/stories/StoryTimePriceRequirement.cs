using System.Globalization;

namespace Mollips;

/// <summary>Something that a story costs.</summary>
/// <param name="value">
/// "key/amount" of a currency; of something that the player has made "kind|template|consumed", or its kind alone.
/// </param>
public readonly record struct StoryTimePriceRequirement(StoryTimePriceRequirementType type, string value)
{
    /// <summary>Something that the player has made; what cannot be read asks for any picture.</summary>
    public (ItemType Kind, TemplateType Template, bool IsUsedUp) ReadCraftedItem()
    {
        string[] fields = value.Split('|');
        if (!int.TryParse(fields[0], CultureInfo.InvariantCulture, out int kind)) return (ItemType.Drawing, TemplateType.Picture, false);
        _ = int.TryParse(fields.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out int template);
        _ = bool.TryParse(fields.ElementAtOrDefault(2), out bool isUsedUp);
        return ((ItemType)kind, (TemplateType)template, isUsedUp);
    }
}
