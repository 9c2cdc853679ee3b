using System.Globalization;
using Robot;

namespace Bench;

/// <summary>The games over their levels, played by six children from one that only looks on to one that is good at it.</summary>
static class GamesBench
{
    /// <summary>What the process is called in which one level is played.</summary>
    public const string OneLevel = "games-level";

    static readonly GameTrial[] games =
    [
        new RaceTrial(), new ClimbTrial(), new GolfTrial(), new SiteTrial(),
        new CraftTrial("paint", "Drawing", "button-done", Artist.Paint),
        new CraftTrial("hats", "HatDecoration", "button-send", HatMaker.Decorate),
    ];

    /// <summary>In a game's first levels and in its later ones: who shall win how often in a hundred, and in how many seconds.</summary>
    static readonly (string Game, Player Player, int Least, int Most, int Seconds)[] wishes =
    [
        ("race", Player.Idle, 0, 5, 150),
        ("race", Player.Clumsy, 40, 70, 120),
        ("race", Player.Middle, 60, 85, 120),
        ("race", Player.Good, 85, 100, 100),
        ("climb", Player.TwoHands, 85, 100, 150),
        ("climb", Player.Clumsy, 85, 100, 240),
        ("climb", Player.Middle, 95, 100, 150),
        ("climb", Player.Good, 95, 100, 90),
        ("golf", Player.Random, 95, 100, 60),
        ("golf", Player.Clumsy, 95, 100, 60),
        ("site", Player.Clumsy, 95, 100, 120),
        ("site", Player.Good, 95, 100, 90),
        ("paint", Player.Random, 95, 100, 90),
        ("hats", Player.Random, 95, 100, 90),
    ];

    public static Measurement Play()
    {
        List<Visit> visits = [];
        Parallel.ForEach(
            games.SelectMany(static game => Enumerable.Range(1, game.Levels).Reverse().Select(level => (game.Name, Level: level))),
            OtherProcess.All,
            play =>
            {
                (string[] lines, int _) = OtherProcess.Run(OneLevel, play.Name, $"{play.Level}");
                lock (visits) visits.AddRange(lines.Select(Visit.Read).OfType<Visit>());
            });

        int off = 0;
        Console.WriteLine("game   levels  child       1st  2nd  3rd   seconds  most  falls  taken");
        foreach (GameTrial game in games)
        {
            int half = (game.Levels + 1) / 2;
            foreach ((int from, int to) in ((int, int)[])[(1, half), (half + 1, game.Levels)])
            {
                if (from > to) continue;
                foreach (Player player in game.Players)
                {
                    IEnumerable<Visit> found = visits.Where(visit => (visit.Game, visit.Player) == (game.Name, player));
                    found = found.Where(visit => visit.Level >= from && visit.Level <= to);
                    if (!Tell(game.Name, $"{from}-{to}", player, [.. found])) off++;
                }
            }
        }

        return new Measurement($"{visits.Count} visits, {off} lines are off", "none", off == 0);
    }

    /// <summary>The process in which all children play one level.</summary>
    public static int PlayLevel(string name, int level)
    {
        GameTrial game = games.Single(game => game.Name == name);
        foreach (Player player in game.Players)
        {
            for (int visit = 0; visit < game.Visits; visit++) Console.WriteLine(game.Play(level, player, visit).Write());
        }

        return 0;
    }

    /// <summary>A line of the table, with what was wished where that is not so.</summary>
    static bool Tell(string game, string levels, Player player, Visit[] visits)
    {
        float[] times = [.. visits.Select(static visit => visit.Seconds).Order()];
        float seconds = times[times.Length / 2];
        int[] places = [.. Enumerable.Range(1, 3).Select(place => 100 * visits.Count(visit => visit.Place == place) / visits.Length)];
        string wish = "";
        foreach ((string of, Player by, int least, int most, int longest) in wishes)
        {
            if (of != game || by != player) continue;
            if (places[0] < least || places[0] > most) wish = $"  OFF: first {least} to {most}";
            else if (seconds > longest) wish = $"  OFF: at most {longest} s";
        }

        double falls = visits.Average(static visit => visit.Falls), taken = visits.Average(static visit => visit.Taken);
        Console.Write($"{game,-6} {levels,-7} {player,-10}{places[0],4}%{places[1],4}%{places[2],4}%");
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{seconds,10:0}{times[^1],6:0}{falls,7:0.0}{taken,7:0.0}{wish}"));
        return wish == "";
    }
}
