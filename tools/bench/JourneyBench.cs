using Engine;
using Robot;

namespace Bench;

/// <summary>The whole game, as a child plays it who comes for twenty minutes a day.</summary>
static class JourneyBench
{
    const float Minutes = 20;

    public static Measurement Play()
    {
        const int MostDays = 60;
        FreshGame.Begin();
        Diary diary = new();
        Child child = new(1);
        float hours = 0;
        for (int day = 0; day < MostDays; day++)
        {
            if (day == 0) Session.Begin();
            else Session.ComeBack(24 - (Minutes / 60));
            DateTime begin = Time.UtcNow;
            int frame = 0;
            Finger.EachFrame = () =>
            {
                if (++frame % 150 == 0) diary.Write(hours + (float)(Time.UtcNow - begin).TotalHours);
            };
            try
            {
                child.Play(Minutes);
            }
            catch (Exception e) when (e is TimeoutException or NullReferenceException)
            {
                Console.WriteLine($"Day {day + 1}, while it {child.Doing}: {e}");
                SavePicture();
                break;
            }

            hours += (float)(Time.UtcNow - begin).TotalHours;
            diary.Write(hours);
            Console.WriteLine($"Day {day + 1}: {hours:0.00} hours, {diary.Entries.Count} things");
            if (Child.HasSeenAll) break;
        }

        foreach ((float at, string thing) in diary.Entries) Console.WriteLine($"{at,6:0.00} {thing}");
        return new Measurement($"{hours:0.0} hours", "", true);
    }

    /// <summary>Of the moment at which the child could not go on.</summary>
    static void SavePicture()
    {
        const string Path = "/tmp/journey.png";
        using Look.Stage stage = new((int)Screen.Width, (int)Screen.Height);
        for (int frames = 0; frames < 5; frames++) stage.Step();
        stage.Draw().Save(Path);
        Console.WriteLine($"{Path} shows it.");
    }
}
