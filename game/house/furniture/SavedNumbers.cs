using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>Whole numbers that a piece of furniture keeps in one saved text: "2;-1;0".</summary>
static class SavedNumbers
{
    /// <summary>What is no number counts as -1, which means nothing everywhere.</summary>
    public static List<int> Read(string key) => SavedData.GetString(key, "") is not { Length: > 0 } text ? [] :
        [.. text.Split(';').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : -1)];

    /// <summary>Only creatures do what changes them.</summary>
    public static void Write(string key, IEnumerable<int> numbers) => SavedData.SetInPassing(
        key, string.Join(';', numbers.Select(static number => number.ToString(CultureInfo.InvariantCulture))));
}
