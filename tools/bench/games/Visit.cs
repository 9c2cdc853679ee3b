using System.Globalization;

namespace Bench;

/// <summary>What one child has met in one level.</summary>
/// <param name="Place">1 for whoever has won, 0 for whoever has not come to the end.</param>
/// <param name="Taken">Things that lay on the way.</param>
readonly record struct Visit(string Game, int Level, Player Player, int Place, float Seconds, int Falls, int Taken)
{
    /// <summary>A line that another process has written.</summary>
    public static Visit? Read(string line)
    {
        if (line.Split('\t') is not [var game, var level, var player, var place, var seconds, var falls, var taken]) return null;
        return new Visit(
            game, int.Parse(level), Enum.Parse<Player>(player), int.Parse(place), float.Parse(seconds, CultureInfo.InvariantCulture),
            int.Parse(falls), int.Parse(taken));
    }

    public string Write() =>
        string.Create(CultureInfo.InvariantCulture, $"{Game}\t{Level}\t{Player}\t{Place}\t{Seconds:0.0}\t{Falls}\t{Taken}");
}
