using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Mollips.Shows;

/// <summary>Who is on next, and with what: by chance, but everybody and everything has a turn before anything comes again.</summary>
public static class Programme
{
    /// <summary>All acts there are, for the skin of a star.</summary>
    public static readonly (string Name, Func<string, Act> Make)[] Acts =
    [
        ("juggling", static skin => new Juggling { Skin = skin }),
        ("hats", static skin => new HatTower { Skin = skin }),
        ("balloons", static skin => new Balloons { Skin = skin }),
        ("dance", static skin => new Dance { Skin = skin }),
        ("ballet", static skin => new Ballet { Skin = skin }),
        ("snail", static skin => new SnailRace { Skin = skin }),
        ("weight", static skin => new Weight { Skin = skin }),
        ("song", static skin => new Song { Skin = skin }),
        ("leap", static skin => new RunUp { Skin = skin }),
        ("three-hats", static skin => new ThreeHats { Skin = skin }),
    ];

    static readonly List<Func<string, Act>> acts = [];
    static readonly List<string> stars = [];

    static IEnumerable<string> Creatures => AnimalManagerData.Instance!.animalDict.Select(static entry => entry.Key);

    public static Act Next() => Next(acts, Acts.Select(static act => act.Make))(NextStar());

    /// <summary>Those that live with the player, and then one that does not yet.</summary>
    /// <returns>Its skin.</returns>
    public static string NextStar()
    {
        ILookup<bool, string> all = Creatures.ToLookup(static key => AnimalManager.Instance!.GetAnimalStage(key) > AnimalStage.Egg);
        return SkinOf(Next(stars, [.. all[true], .. all[false].OrderBy(static _ => Chance.Range(0, 1f)).Take(1)]));
    }

    public static string AnySkin() => SkinOf(Chance.Pick([.. Creatures]));

    static string SkinOf(string key) =>
        (AnimalManager.Instance!.GetAnimalType(key) == AnimalData.AnimalType.Bird ? "birds/" : "animals/") + key;

    /// <param name="queue">Begins with who was on last. When it is empty all come again, that one last.</param>
    static T Next<T>(List<T> queue, IEnumerable<T> all) where T : class
    {
        T? last = queue.FirstOrDefault();
        if (last is not null) queue.RemoveAt(0);
        if (queue.Count == 0) queue.AddRange(all.OrderBy(one => Equals(one, last)).ThenBy(static _ => Chance.Range(0, 1f)));
        return queue[0];
    }
}
