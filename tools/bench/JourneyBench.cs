using System.Globalization;
using Engine;
using Look;
using Robot;

namespace Bench;

/// <summary>The whole game from the first egg to the last sticker, as children play it who come for twenty minutes a day.</summary>
static class JourneyBench
{
    /// <summary>What the process is called in which one child plays, before its seed and how often its game is killed.</summary>
    public const string OneChild = "journey-child";

    /// <summary>So many that luck hardly moves the figures.</summary>
    const int Children = 48;

    const int Kills = 100;

    const float Minutes = 20;

    /// <summary>Hours after which half of all children have seen the last story.</summary>
    const float Shortest = 7, Longest = 10;

    /// <summary>Minutes in which a child finds nothing new, and how often that may happen to each.</summary>
    const float LongWait = 20, MostWaits = 2.5f;

    /// <summary>Hours of play after which half of all children have each thing. Of creatures and presents, which one it is counts.</summary>
    static readonly (string Thing, int Number, float Hours)[] pace =
    [
        ("story 1", 1, 0.1f), ("story 2", 1, 0.15f), ("story 3", 1, 0.43f), ("story 4", 1, 0.57f), ("story 5", 1, 0.68f),
        ("story 6", 1, 0.98f), ("story 9", 1, 2.9f), ("story 7", 1, 2.1f), ("story 11", 1, 4f), ("story 12", 1, 7f),
        ("story 8", 1, 5.1f), ("story 10", 1, 6f), ("story 13", 1, 7.4f), ("baby", 2, 0.2f), ("baby", 3, 0.25f), ("baby", 4, 0.34f),
        ("baby", 5, 0.5f), ("baby", 6, 1f), ("baby", 7, 1.4f), ("baby", 8, 2.8f), ("baby", 9, 3.5f), ("baby", 10, 3.8f),
        ("baby", 11, 5.7f), ("baby", 12, 6f), ("adult", 12, 6.9f), ("thing", 5, 0.33f), ("thing", 10, 1.7f), ("thing", 15, 4.2f),
        ("thing", 20, 7f),
    ];

    /// <summary>Everything that opens, and each as soon as it should: a third sooner or later is fine, and so are a few minutes.</summary>
    public static Measurement Pace()
    {
        const float Third = 1 / 3f, FewMinutes = 0.1f;
        List<(float Hours, string Thing)[]> diaries = [];
        bool allDone = true;
        Parallel.For(1, Children + 1, OtherProcess.All, seed =>
        {
            (string[] lines, int code) = OtherProcess.Run(OneChild, $"{seed}", "0");
            lock (diaries)
            {
                allDone &= code == 0;
                if (code != 0) Tell($"Child {seed} does not see everything:", lines);
                diaries.Add([.. lines.Select(static line => line.Split('\t')).Where(static parts => parts.Length == 2)
                    .Select(static parts => (float.Parse(parts[0], CultureInfo.InvariantCulture), parts[1]))]);
            }
        });

        int off = 0;
        foreach ((string thing, int number, float hours) in pace)
        {
            float[] found = Find(thing, number);
            float fine = MathF.Max(hours * Third, FewMinutes);

            // Children differ: it is off when it is for most of them.
            bool isOff = found[found.Length / 4] > hours + fine || found[found.Length * 3 / 4] < hours - fine;
            if (isOff) off++;
            Console.WriteLine($"{thing,-9}{number,3}{hours,7:0.00}{found[found.Length / 2],7:0.00}{(isOff ? "  OFF" : "")}");
        }

        float length = Find("story 13", 1)[diaries.Count / 2], waits = (float)diaries.Average(CountWaits);
        return new Measurement(
            string.Create(CultureInfo.InvariantCulture, $"{length:0.0} hours, {waits:0.0} long waits, {off} things too early or too late"),
            $"{Shortest} to {Longest} hours, {MostWaits} waits", allDone && off == 0 && length is >= Shortest and <= Longest && waits <= MostWaits);

        float[] Find(string thing, int number) => [.. diaries.Select(diary => When(diary, thing, number)).Order()];
    }

    /// <summary>
    /// One more child, whose game is killed again and again at any moment, speaks another language each time and has another window.
    /// </summary>
    public static Measurement Kill()
    {
        (string[] lines, int code) = OtherProcess.Run(OneChild, "99", $"{Kills}");
        if (code != 0) Tell("It does not see everything:", lines);
        return new Measurement($"{Kills} kills, {(code == 0 ? "all seen" : "stuck or lost")}", "nothing lost, nobody stuck", code == 0);
    }

    /// <summary>The process in which one child plays until it has seen everything.</summary>
    /// <returns>0 when it has, and nothing was lost on the way.</returns>
    public static int Play(int seed, int kills)
    {
        const int MostDays = 80;
        FreshGame.Begin(seed);
        Games.LikesShows = seed % 2 == 1;
        Journey journey = new(seed, kills);
        bool isFine = true;
        try
        {
            while (isFine && journey.Day < MostDays && !(journey.HasSeenAll && journey.Killed == kills)) isFine = journey.PlayOneDay(Minutes);
        }
        catch (Exception e)
        {
            Console.WriteLine($"Day {journey.Day}, while the child {journey.Doing}: {e}");
            SavePicture($"journey-{seed}.png");
            isFine = false;
        }

        foreach ((float hours, string thing) in journey.Diary.Entries)
        {
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{hours:0.00}\t{thing}"));
        }

        Console.WriteLine($"{journey.Killed} kills in {journey.Day} days");
        return isFine && journey.HasSeenAll && journey.Killed == kills ? 0 : 1;
    }

    /// <summary>All but the diary.</summary>
    static void Tell(string what, string[] lines) =>
        Console.WriteLine(string.Join('\n', lines.Where(static line => !line.Contains('\t') && !line.StartsWith("Warning", StringComparison.Ordinal)).Prepend(what)));

    static float When((float Hours, string Thing)[] diary, string thing, int number)
    {
        (float Hours, string Thing)[] found = [.. diary.Where(entry => entry.Thing == thing || entry.Thing.StartsWith(thing + " ", StringComparison.Ordinal))];
        return found.Length < number ? float.PositiveInfinity : found[number - 1].Hours;
    }

    /// <summary>Until the last story.</summary>
    static int CountWaits((float Hours, string Thing)[] diary) => diary.Zip(diary.Skip(1))
        .Count(pair => pair.Second.Hours <= When(diary, "story 13", 1) && (pair.Second.Hours - pair.First.Hours) * 60 > LongWait);

    /// <summary>Of the moment at which the child could not go on.</summary>
    static void SavePicture(string name)
    {
        string path = Path.Combine(Path.GetTempPath(), name);
        using Stage stage = new((int)Screen.Width, (int)Screen.Height);
        for (int frames = 0; frames < 5; frames++) stage.Step();
        stage.Draw().Save(path);
        Console.WriteLine($"{path} shows it.");
    }
}
