using System.Diagnostics;
using System.Globalization;
using Mollips;
using Quillotar;
using static Robot.Hands;

namespace Tests;

/// <summary>The first day ends well however it is played.</summary>
public sealed class FirstDayTests : FirstDay
{
    const string SavesVariable = "MOLLIPS_SAVES";

    /// <summary>Comma before the fraction, and a minus sign of its own.</summary>
    static readonly CultureInfo other = MakeLanguage();

    readonly CultureInfo own = CultureInfo.CurrentCulture;

    public override void Dispose()
    {
        CultureInfo.CurrentCulture = own;
        base.Dispose();
    }

    [Fact]
    public void A_child_plays_the_first_day()
    {
        Begin();
        foreach (Action step in Steps) step();
        AssertDayIsDone();
    }

    [Fact]
    public void Nothing_keeps_a_child_waiting_longer_than_it_should()
    {
        Begin();
        Takes(2.8f, 4.2f, "cracking the egg", static () => Cat is not Egg, meanwhile: TapLight);
        float hatched = Time.Now;
        Takes(6, 6.3f, "a look at the baby", static () => !IsInLight);
        WaitFor("stars", 10, static () => House.collectibleRewards.Count == 3);
        Assert.InRange(Time.Now - hatched, 6.9f, 7.2f);
        Takes(15, 15.3f, "the stars, if nobody takes them", static () => House.collectibleRewards.Count == 0);
        Takes(1.5f, 2.2f, "the token", static () => Tokens == 1);
        Takes(11, 14, "the box of the milk machine", OpenTheMilkMachine);
        Takes(0, 1, "the baby's appetite", static () => Cat is Baby { state: BabyAnimal.State.AskingForFood });
        GiveBottle(Cat);
        Takes(14, 18, "the baby's meal and sleep", static () => Cat is Baby { readyToGrowUp: true });
        Tap(OnScreen(Middle(Cat)));
        Takes(1.5f, 2.2f, "the kid's appetite", static () => Cat is Kid kid && kid.GetNeedValue(ANIMAL_NEEDS.HUNGER) <= 90);
        Wait(2);
        GiveBottle(Cat);
        Takes(8, 14, "the kid's meal", static () => Cat is Kid { readyToGrowUp: true });
        Show(Middle(Cat));
        Tap(OnScreen(Middle(Cat)));
        Takes(10, 18, "the cat's tiredness", static () => Cat is Adult adult && adult.GetNeedValue(ANIMAL_NEEDS.ENERGY) <= 90);
        Takes(18, 45, "the way to bed and a sleep", PutTheCatToBed);
        Takes(13, 25, "the way to the kitchen and a food", PutTheCatIntoTheWheel);
        Takes(64, 66, "a full shelf", static () => FoodsOnShelf == 6);
        Wait(5);
        PutTheCatToThePiggy();
        Takes(214, 230, "three coins", static () => House.collectibleRewards.Count >= 3);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_child_plays_one_step_at_a_time(bool isKilled, bool speaksAnotherLanguageThen)
    {
        Begin();
        for (int done = 1; done <= Steps.Length; done++)
        {
            // What had not been saved yet is done once more.
            foreach (Action step in Steps[..done]) step();
            if (speaksAnotherLanguageThen) CultureInfo.CurrentCulture = CultureInfo.CurrentCulture == other ? own : other;
            ComeBack(hours: 0.01, isKilled);
        }

        AssertDayIsDone();
    }

    /// <summary>Whatever a program keeps in memory besides its files is gone then.</summary>
    [Fact]
    public void Each_step_goes_on_in_a_new_process()
    {
        if (Environment.GetEnvironmentVariable(SavesVariable) is { } saves)
        {
            PlayTheRest(saves);
            return;
        }

        List<(string Step, Process Process)> visits = [];
        Begin();
        foreach (Action step in Steps)
        {
            step();
            World.Quit();
            visits.Add((step.Method.Name, StartOnCopy(name: step.Method.Name)));
            World.Reset();
            StartStore();
            Begin();
        }

        foreach ((string step, Process process) in visits)
        {
            string report = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            Assert.True(process.ExitCode == 0, $"After {step}: {report}");
            process.Dispose();
        }

        // This process goes on with the files themselves.
        static Process StartOnCopy(string name)
        {
            string program = Path.Combine(AppContext.BaseDirectory, "Tests");
            return Process.Start(new ProcessStartInfo(program, ["-method", "*." + nameof(Each_step_goes_on_in_a_new_process)])
            {
                RedirectStandardOutput = true,
                Environment = { [SavesVariable] = CopySaves(name) },
            })!;
        }
    }

    [Fact]
    public void The_day_goes_on_whenever_the_game_was_killed()
    {
        // Before each save the last one is on the disk, as a kill would leave it.
        List<string> moments = [];
        SavedData.Saving += Keep;
        try
        {
            Begin();
            foreach (Action step in Steps) step();
        }
        finally
        {
            SavedData.Saving -= Keep;
        }

        foreach (string saves in moments) PlayTheRest(saves);

        void Keep()
        {
            SavedData.WaitForWrites();
            moments.Add(CopySaves("moment " + moments.Count));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_child_gets_there_although_its_small_brother_plays_along(int seed)
    {
        SmallBrother brother = new SceneObject("small brother").Add(new SmallBrother { Random = new Random(seed) });
        brother.Owner.KeepAcrossScenes();

        // He would begin the first story, after which the cat has no time for beds.
        new StoryTimeManagerData().Enable();
        Begin();
        foreach (Action step in Steps)
        {
            for (int tries = 0; !Try(step, withBrother: tries < 2); tries++) BackToHouse();
            BackToHouse();
        }

        AssertDayIsDone();

        // Much goes wrong with so many hands on the screen. Then the child tries again, and at last alone.
        bool Try(Action step, bool withBrother)
        {
            if (withBrother) brother.Play();
            try
            {
                step();
                return true;
            }
            catch (Exception) when (withBrother)
            {
                return false;
            }
            finally
            {
                brother.Stop();
            }
        }
    }

    /// <summary>The coins are those of the piggy bank and the surprises of the house.</summary>
    [Theory]
    [InlineData("a minute later", 0.02, 0 + 1)]
    [InlineData("the next morning", 12, 3 + 3)]
    [InlineData("a week later", 24 * 7, 3 + 3)]
    [InlineData("with the clock set back", -30, 0)]
    public void A_child_comes_back_and_finds_everything(string when, double hours, int coins)
    {
        Begin();
        foreach (Action step in Steps) step();
        (int foods, float stars) = (FoodsOnShelf, Stars());
        ComeBack(hours);
        Assert.True(Cat is Adult, when);
        Assert.Equal(foods, FoodsOnShelf);
        Assert.Equal(coins, House.collectibleRewards.Count);
        while (House.collectibleRewards.FirstOrDefault() is { } coin)
        {
            Show(coin.Transform.Position);
            Tap(OnScreen(coin.Transform.Position));
        }

        Wait(3);
        Assert.Equal(stars + coins, Stars());

        // Who is still at work can be taken away for something else.
        if (coins < 3) Assert.Equal(Cat, Piggy.MPMSlot.activeAnimal);
        PutTheCatIntoTheWheel();
        AssertDayIsDone();

        // Three make a token.
        static float Stars() => (3 * Tokens) + CurrencyManager.Instance!.GetStarsCollected();
    }

    [Fact]
    public void The_shelf_is_full_the_next_morning()
    {
        Begin();
        foreach (Action step in Steps[..^1]) step();
        ComeBack(hours: 12);
        Assert.Equal(6, FoodsOnShelf);
    }

    /// <summary>Out of the settings or the light, or from the title screen.</summary>
    static void BackToHouse()
    {
        Wait(1);
        WaitFor("the iris", 10, static () => !SceneTransitionManager.Instance!.IsTransitionActive);
        if (Scenes.ActiveName != SceneTransitionManager.HOUSE_SCENE_NAME) PressPlay();
        Button? cross = UIManager.Instance!.GetActiveWindow()?.Owner.GetAllInChildren<Button>().Find(static button => button.Name == "button-close");
        if (cross is not null) Tap(OnScreen(cross.Transform.Position));

        if (IsInLight) TapInLight();
        Wait(1);
    }

    /// <summary>Puts a copy of all files beside them, as another game may change it.</summary>
    static string CopySaves(string name)
    {
        string copy = Path.Combine(Folders.Data, "..", name);
        Copy(Folders.Data, Path.Combine(copy, "data"));
        Copy(Folders.Preferences, Path.Combine(copy, "preferences"));
        return copy;

        static void Copy(string folder, string to)
        {
            Directory.CreateDirectory(to);
            foreach (string file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        }
    }

    /// <summary>An hour later.</summary>
    void PlayTheRest(string saves)
    {
        World.Reset();
        Folders.Data = Path.Combine(saves, "data");
        Folders.Preferences = Path.Combine(saves, "preferences");
        StartStore();
        Time.SetWallClock(Morning.AddHours(1));
        Begin();
        foreach (Action step in Steps) step();
        AssertDayIsDone();
    }

    static CultureInfo MakeLanguage()
    {
        CultureInfo language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        language.NumberFormat.NumberDecimalSeparator = ",";
        language.NumberFormat.NumberGroupSeparator = ".";
        language.NumberFormat.NegativeSign = "\u2212";
        return language;
    }

    static void Takes(float atLeast, float atMost, string what, Func<bool> isThere, Action? meanwhile = null)
    {
        Takes(atLeast, atMost, what, () =>
        {
            while (!isThere() && Time.Now < 1000)
            {
                meanwhile?.Invoke();
                World.Step(1f / 30);
            }
        });
    }

    static void Takes(float atLeast, float atMost, string what, Action work)
    {
        float start = Time.Now;
        work();
        float time = Time.Now - start;
        Assert.True(time >= atLeast && time <= atMost, $"{what} took {time:F1} seconds, not {atLeast} to {atMost}.");
    }
}
