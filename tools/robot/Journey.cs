using System.Globalization;

namespace Robot;

/// <summary>A child's days with the game, each a visit from the title screen on.</summary>
/// <param name="kills">How often the game is killed on the way, at any moment; it then speaks another language and has another window.</param>
public sealed class Journey(int seed, int kills)
{
    /// <summary>Seconds after which whatever has opened is on the disk.</summary>
    const float SavedAfter = 10;

    static readonly Vector2[] windows = [new(1600, 900), new(1200, 900), new(2100, 900), new(1440, 900), new(1950, 900)];

    static readonly CultureInfo[] languages = [CultureInfo.InvariantCulture, Speak(",", "."), Speak(",", "\u00a0")];

    readonly Child child = new(seed);
    readonly Random random = new(seed);

    /// <summary>What had opened when, since the game was last started.</summary>
    readonly Queue<(DateTime Time, string[] Opened)> seen = [];

    float hours;
    int frame;
    DateTime start, end;

    public Diary Diary { get; } = new();

    public int Day { get; private set; }

    /// <summary>How often the game has been killed so far.</summary>
    public int Killed { get; private set; }

    public string Doing => child.Doing;

    public bool HasSeenAll => Diary.IsComplete;

    /// <returns>False when something had opened and is closed again.</returns>
    public bool PlayOneDay(float minutes)
    {
        if (Day++ == 0) Session.Begin();
        else Session.ComeBack(24 - (minutes / 60));
        return PlayFor(minutes);
    }

    bool PlayFor(float minutes)
    {
        start = Time.UtcNow;
        end = Killed < kills ? start.AddMinutes(random.NextDouble() * minutes) : DateTime.MaxValue;
        seen.Clear();
        Finger.EachFrame = LookOn;
        try
        {
            child.Play(minutes);
        }
        catch (GameKilled)
        {
            float played = (float)(Time.UtcNow - start).TotalMinutes;
            return ComeBackAfterKill() && (minutes - played < 1 || PlayFor(minutes - played));
        }
        finally
        {
            Finger.EachFrame = null;
        }

        hours += (float)(Time.UtcNow - start).TotalHours;
        Diary.Write(hours);
        return true;
    }

    void LookOn()
    {
        const int EveryFewSeconds = 150;
        if (Time.UtcNow >= end) throw new GameKilled();
        if (++frame % EveryFewSeconds != 0) return;
        Diary.Write(hours + (float)(Time.UtcNow - start).TotalHours);
        if (kills > 0) seen.Enqueue((Time.UtcNow, [.. Diary.Opened()]));
    }

    bool ComeBackAfterKill()
    {
        hours += (float)(Time.UtcNow - start).TotalHours;
        string[] saved = seen.LastOrDefault(look => look.Time < Time.UtcNow.AddSeconds(-SavedAfter)).Opened ?? [];
        string doing = child.Doing;
        Killed++;
        CultureInfo.CurrentCulture = languages[Killed % languages.Length];
        Finger.EachFrame = null;
        Vector2 window = windows[Killed % windows.Length];
        Screen.Resize((int)window.X, (int)window.Y);
        Session.ComeBack(hours: 0.01, isKilled: true);
        string[] lost = [.. saved.Except(Diary.Opened())];
        if (lost.Length == 0) return true;
        Console.WriteLine($"Day {Day}: killed while the child {doing}, the game lost {string.Join(", ", lost)}");
        return false;
    }

    static CultureInfo Speak(string comma, string groups)
    {
        CultureInfo language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        language.NumberFormat.NumberDecimalSeparator = comma;
        language.NumberFormat.NumberGroupSeparator = groups;
        language.NumberFormat.NegativeSign = "\u2212";
        return language;
    }

    sealed class GameKilled : Exception;
}
