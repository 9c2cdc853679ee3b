using System.Globalization;

namespace Quillotar;

/// <summary>Some numbers of ads are events of their own.</summary>
static class AdMilestones
{
    /// <returns>None for a number that is no milestone.</returns>
    public static string? InLife(string count) => Read(count) is 10 or 20 or 30 or 40 or 50 ? $"ad_finished_{Read(count)}" : null;

    /// <returns>The same for ads on the day of the installation.</returns>
    public static string? OnFirstDay(int days, string count) =>
        days <= 0 && Read(count) is 2 or 4 or 6 or 8 or 10 or 15 or 20 or 25 ? $"ad_finished_24h_{Read(count)}" : null;

    static int Read(string count) => int.TryParse(count, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
