using System.Globalization;
using Quillotar;

namespace Tests;

public sealed class SavedDataTests : FreshKit
{
    [Fact]
    public void The_first_launch_makes_a_store_and_the_next_one_counts_on()
    {
        StartStore();
        Assert.True(SavedData.first_run);
        Assert.Equal(1, SavedData.session_num);
        Assert.Matches("^[0-9]{3}[0-9A-Z]{13}$", SavedData.player_id);
        Assert.InRange(SavedData.first_launch_timestamp, Time.UnixNow - 5, Time.UnixNow + 5);
        string player = SavedData.player_id;

        SavedData.SetInt("last_launch_version_code", 7);
        SavedData.SetDouble("total_play_time", 12);
        Save();
        StartStore();
        Assert.False(SavedData.first_run);
        Assert.Equal(2, SavedData.session_num);
        Assert.Equal(player, SavedData.player_id);
        Assert.Equal(7, SavedData.last_launch_version_code);
        Assert.Equal(1000000, SavedData.GetInt("last_launch_version_code"));
    }

    [Fact]
    public void The_file_has_its_exact_form_and_gives_every_text_back()
    {
        string[] texts = ["", "a \"quoted\" word", @"back\slash", "two\r\nlines\t\b\f\u0001", "{\"json\":[1,2]}", "Ä 猫 🐈", "0;1|2;0"];
        StartStore();
        for (int i = 0; i < texts.Length; i++) SavedData.SetString("text" + i, texts[i]);
        SavedData.SetJSON("json", texts[4]);
        Save();

        string file = File.ReadAllText(MainFile);
        Assert.StartsWith(
            "{\n\t\"pairs\":[\n\t\t{\n\t\t\t\"k\":\"last_launch_version_code\",\n\t\t\t\"v\":\"1000000\"\n\t\t},\n\t\t{\n", file);
        Assert.EndsWith("\"\n\t\t}\n\t]\n}\n", file.TrimEnd(' '));
        Assert.Contains("""two\r\nlines\t\b\f\u0001""", file);
        Assert.Equal(100000, file.Length);
        Assert.NotEqual(0xEF, File.ReadAllBytes(MainFile)[0]);

        StartStore();
        for (int i = 0; i < texts.Length; i++) Assert.Equal(texts[i], SavedData.GetString("text" + i));
        Assert.Equal(texts[4], SavedData.GetJSON("json"));
        Assert.Equal("""{\"json\":[1,2]}""", SavedData.GetString("json"));
    }

    /// <summary>One line of damages before each start; all of what was saved must be there, or all of what was saved before.</summary>
    [Theory]
    [InlineData("main cut")]
    [InlineData("main empty")]
    [InlineData("main noise")]
    [InlineData("main gone")]
    [InlineData("main cut, backup cut")]
    [InlineData("main cut, preferences lost")]
    [InlineData("main gone, backup gone, preferences cut")]
    [InlineData("preferences noise")]
    [InlineData("main gone; preferences gone")]
    [InlineData("main cut; main cut; main cut")]
    [InlineData("main noise, backup noise; preferences empty; main gone; preferences cut")]
    public void Damaged_files_never_cost_more_than_the_last_save(string story)
    {
        StartStore();
        for (int state = 1; state <= 3; state++)
        {
            for (int i = 0; i < 50; i++) SavedData.SetInt("key" + i, state);
            SavedData.SetInt($"only{state}", 1);
            SavedData.DeleteKey($"only{state - 1}");
            Save();
        }

        int before = 3;
        foreach (string damages in story.Split("; "))
        {
            foreach (string damage in damages.Split(", ")) Damage(damage);
            StartStore();
            int now = SavedData.GetInt("key0");
            Assert.InRange(now, before - 1, before);
            for (int i = 0; i < 50; i++) Assert.Equal(now, SavedData.GetInt("key" + i));
            for (int state = 1; state <= 3; state++) Assert.Equal(state == now, SavedData.HasKey($"only{state}"));
            before = now;
        }
    }

    [Fact]
    public void What_a_crash_left_only_in_the_mirror_does_not_mix_into_the_file()
    {
        StartStore();
        SavedData.SetInt("stars", 10);
        Save();
        byte[] older = File.ReadAllBytes(MainFile);
        SavedData.SetInt("stars", 0);
        SavedData.SetInt("Unlocked_Animal_dog", 1);
        Save();
        File.WriteAllBytes(MainFile, older);
        StartStore();
        Assert.Equal(10, SavedData.GetInt("stars"));
        Assert.False(SavedData.HasKey("Unlocked_Animal_dog"));
    }

    [Fact]
    public void A_virus_scanner_that_looks_into_the_files_for_a_moment_costs_nothing()
    {
        StartStore();
        SavedData.SetInt("stars", 10);
        Save();
        SavedData.SetInt("stars", 20);
        Save();
        HoldForAMoment(MainFile);
        StartStore();
        Assert.Equal(20, SavedData.GetInt("stars"));

        HoldForAMoment(MainFile);
        SavedData.SetInt("stars", 30);
        Save();
        StartStore();
        Assert.Equal(30, SavedData.GetInt("stars"));

        static void HoldForAMoment(string path)
        {
            FileStream scanner = new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            new Thread(() =>
            {
                Thread.Sleep(50);
                scanner.Dispose();
            }).Start();
        }
    }

    [Fact]
    public void A_moved_data_folder_brings_its_store_along()
    {
        StartStore();
        SavedData.SetInt("stars", 10);
        Save();
        string old = Folders.Data;
        Folders.Data = old + "2";
        StartStore();
        Assert.Equal(10, SavedData.GetInt("stars"));
        Directory.Delete(old, recursive: true);
        StartStore();
        Assert.Equal(10, SavedData.GetInt("stars"));
    }

    [Fact]
    public void Damaged_header_values_begin_anew_and_other_wrong_numbers_are_the_callers_fault()
    {
        StartStore();
        foreach (string key in (string[])["session_num", "total_play_time", "first_launch_version_code"]) SavedData.SetString(key, "?");
        string file = GenerateAndDamage();
        File.WriteAllText(MainFile, file);
        StartStore();
        Assert.Equal(1, SavedData.session_num);
        Assert.Equal(0, SavedData.total_play_time);
        SavedData.SetDouble("half", 0.5);
        Assert.Throws<FormatException>(static () => SavedData.GetInt("half"));

        // The services that begin with the game read their numbers as patiently, and the last save comes in any case.
        foreach (string key in (string[])["ab_test_id", "age_privacy", "AdsPerMinute"]) SavedData.SetString(key, "?");
        Save();
        StartKit();
        Wait(0.5f);
        Assert.Equal((ABTesting.STATE_DISABLED, AppConfig.STATE_LOADED), (ABTesting.state, AppConfig.state));

        string GenerateAndDamage() =>
            File.ReadAllText(MainFile).Replace("\"v\":\"1\"", "\"v\":\"one\"").Replace("\"v\":\"0\"", "\"v\":\"x\"");
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("null")]
    [InlineData("{\"pairs\":null}")]
    [InlineData("{\"pairs\":[null,{\"k\":null,\"v\":\"1\"},{\"k\":\"stars\"},{}]}")]
    public void A_file_with_holes_is_read_as_far_as_it_goes(string text)
    {
        Directory.CreateDirectory(Folders.Data);
        File.WriteAllText(MainFile, text);
        StartStore();
        Assert.True(SavedData.initialized);
        Assert.Equal(1, SavedData.session_num);
    }

    [Fact]
    public void Numbers_survive_a_change_of_language()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        CultureInfo other = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        other.NumberFormat.NegativeSign = "\u200e\u2212";
        other.NumberFormat.NumberDecimalSeparator = "\u066b";
        StartStore();
        try
        {
            CultureInfo.CurrentCulture = other;
            SavedData.SetInt("depth", -5);
            SavedData.SetDouble("level", 0.8);
            SavedData.SetString("old depth", (-5).ToString(other));
            SavedData.SetString("old level", 0.8.ToString(other));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }

        foreach (string age in (string[])["", "old "])
        {
            Assert.Equal(-5, SavedData.GetInt(age + "depth"));
            Assert.Equal(0.8, SavedData.GetDouble(age + "level"));
        }
    }

    [Fact]
    public void A_burst_of_changes_is_written_once_a_second_after_the_first()
    {
        StartKit();
        Wait(2);
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        DateTime before = File.GetLastWriteTimeUtc(MainFile);
        for (int i = 0; i < 10; i++)
        {
            SavedData.SetInt("stars", i);
            Wait(1f / 30);
        }

        Wait(0.6f);
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        Assert.Equal(before, File.GetLastWriteTimeUtc(MainFile));
        Wait(0.2f);
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        Assert.Contains("\"v\":\"9\"", File.ReadAllText(MainFile));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(30)]
    public void A_disk_that_refuses_is_soon_asked_again_however_long_nobody_has_touched_the_game(float alone)
    {
        StartKit();
        Wait(alone);
        string obstacle = TempFile + ".new";
        Directory.CreateDirectory(obstacle);
        SavedData.SetInt("stars", 77);
        SavedData.Save();
        Assert.False(SavedData.WaitForWrites());
        Wait(5);
        Directory.Delete(obstacle);
        Wait(10);
        Assert.True(SavedData.WaitForWrites());
        Assert.Contains("\"v\":\"77\"", File.ReadAllText(MainFile));
    }

    [Fact]
    public void What_is_written_while_the_game_ends_is_kept_also_after_the_user_has_logged_out()
    {
        StartKit();
        new SceneObject("house").Add<LastWords>();
        Wait(0.1f);

        // The terminal has gone, so a fault cannot be told. The system ends the game, which then also closes by itself.
        TextWriter terminal = Console.Error;
        Console.SetError(new StreamWriter("/dev/full") { AutoFlush = true });
        Exception? escaped = Record.Exception(static () =>
        {
            World.Quit();
            World.Quit();
        });
        Console.SetError(terminal);
        Assert.Null(escaped);
        StartStore();
        Assert.Equal("paused, quit, destroyed", SavedData.GetString("last words"));
    }

    void Damage(string what)
    {
        string[] words = what.Split(' ');
        string path = words[0] switch { "main" => MainFile, "backup" => BackupFile, _ => PreferencesFile };
        if (!File.Exists(path)) return;
        byte[] bytes = File.ReadAllBytes(path);
        switch (words[1])
        {
            case "gone": File.Delete(path); break;
            case "lost": Directory.Delete(Path.GetDirectoryName(path)!, recursive: true); break;
            case "empty": File.WriteAllText(path, ""); break;
            case "cut": File.WriteAllBytes(path, bytes[..700]); break;
            default: File.WriteAllBytes(path, [.. bytes.Select(static b => (byte)(b ^ 0x55))]); break;
        }
    }

    sealed class LastWords : Component
    {
        string words = "";

        protected override void OnPause(bool paused) => words = "paused";

        protected override void OnQuit()
        {
            words += ", quit";
            throw new InvalidOperationException("on purpose");
        }

        protected override void OnDestroyed() => SavedData.SetString("last words", words + ", destroyed");
    }
}
