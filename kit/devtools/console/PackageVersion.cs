using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillotar.Utils.Debug.Console;

/// <summary>A part of the kit, or a library that it wraps.</summary>
/// <param name="date">When it was released; only the kit's own parts have one.</param>
public sealed record PackageVersion(string name, string version, DateOnly? date = null)
{
    public override string ToString() => $"{name}: {version} {GetFormattedDate()}";

    public string GetFormattedDate() => date?.ToString("MMMM dd, yyyy", CultureInfo.InvariantCulture) ?? "";

    /// <summary>"IronSourceMediation" becomes "Iron Source Mediation Package".</summary>
    public string GetFormattedName() =>
        (Regex.Replace(name, "([A-Z](?=[a-z]))", " $1").Replace("Package", "") + " Package").Trim();
}
