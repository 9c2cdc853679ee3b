using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Mollips;

/// <summary>What is remembered of a frame on the wall. As text: "7;1;False;True".</summary>
public sealed class DrawingSlotData(int craftedItemID, int templateType, bool isLocked, bool canBeInteractedByUser)
    : ICloneable, IParsable<DrawingSlotData>
{
    /// <summary>The drawing that hangs in it, or -1.</summary>
    public int craftedItemID = craftedItemID;

    /// <summary>Hidden until a story opens it.</summary>
    public bool isLocked = isLocked;

    /// <summary>The player may hang drawings into it.</summary>
    public bool canBeInteractedByUser = canBeInteractedByUser;

    /// <summary>A <see cref="TemplateType"/>.</summary>
    public int templateType = templateType;

    public static DrawingSlotData Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out DrawingSlotData? data) ? data : throw new FormatException($"\"{s}\" is no frame on the wall.");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out DrawingSlotData result)
    {
        result = null;
        if (s?.Split(';') is not [string drawing, string template, string locked, string open, ..]) return false;
        if (!int.TryParse(drawing, provider, out int id) || !int.TryParse(template, provider, out int type)) return false;
        if (!bool.TryParse(locked, out bool isLocked) || !bool.TryParse(open, out bool isOpen)) return false;
        result = new DrawingSlotData(id, type, isLocked, isOpen);
        return true;
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{craftedItemID};{templateType};{isLocked};{canBeInteractedByUser}");

    public object Clone() => MemberwiseClone();
}
