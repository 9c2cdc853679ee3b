using Quillotar;
using Quillotar.Indicators;
using Quillotar.Utils;

namespace Tests;

public sealed class KitTests : FreshKit
{
    const string MakersPage = "https://maker.example/privacy";

    [Fact]
    public void Only_the_first_root_stays_and_it_shows_its_overlay_while_an_ad_shows()
    {
        StartKit();
        Quillotar.Quillotar first = Quillotar.Quillotar.instance!;
        SceneObject second = new("second");
        second.Add<Quillotar.Quillotar>();
        Assert.True(second == null);
        Assert.True(first == Quillotar.Quillotar.instance);

        World.Reset();
        SceneObject overlay = null!;
        World.Build(() =>
        {
            SceneObject root = new("Quillotar", new SceneObject("group"));
            overlay = new SceneObject("AdOverlay", root);
            root.Add<Quillotar.Quillotar>();
        });
        Assert.Null(Quillotar.Quillotar.instance!.Transform.Parent);
        Wait(0.1f);
        Assert.False(overlay.IsActive);
        AdServices.state = AdServices.STATE_SHOWING_AD;
        Wait(0.1f);
        Assert.True(overlay.IsActive);
        AdServices.state = AdServices.STATE_DISABLED;
        Wait(0.1f);
        Assert.False(overlay.IsActive);
    }

    [Fact]
    public void Work_from_other_threads_runs_in_order_in_the_next_frame()
    {
        StartKit();
        List<int> done = [];
        OnAnotherThread(() =>
        {
            for (int i = 0; i < 3; i++)
            {
                int number = i;
                MainThreadExecutor.Instance!.Execute(() => done.Add(number));
            }

            MainThreadExecutor.Instance!.Execute(() => MainThreadExecutor.Instance.Execute(() => done.Add(3)));
        });
        Assert.Empty(done);
        World.Step(0.1f);
        Assert.Equal([0, 1, 2, 3], done);
    }

    [Fact]
    public void Files_are_written_in_order_and_answers_come_on_the_main_thread()
    {
        StartKit();
        string path = Path.Combine(Folders.Data, "log.txt");
        List<string> answers = [];
        FileWrapper.WriteFileAsync(path, "one", code => answers.Add($"{code}"));
        FileWrapper.AppendFileAsync(path, " two", code => answers.Add($"{code}"));
        FileWrapper.ReadFileAsync(path, (code, text) => answers.Add($"{code} {text}"));
        FileWrapper.ReadFileAsync(path + "x", (code, text) => answers.Add($"{code}{text}"));
        FileWrapper.WriteFileAsync(Path.Combine(path, "below a file"), "", code => answers.Add($"{code}"));
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        Assert.Empty(answers);
        Wait(0.1f);
        Assert.Equal(["Success", "Success", "Success one two", "FileNotFound", "Error"], answers);
        FileWrapper.ReadFileAsync("", (code, _) => answers.Add($"{code}"));
        Assert.Equal("FileNotFound", answers[^1]);
    }

    [Fact]
    public void Privacy_answers_count_only_when_asked_for_in_time()
    {
        File.WriteAllText(CachedConfig, """{"info":{},"settings":{"override_privacy_comp":true,"override_data_settings":true}}""");
        StartKit();
        PrivacySettings.SetUserAge(9);
        Assert.False(SavedData.HasKey("age_privacy"));
        AdServices.WaitForPrivacySettings(true);
        Wait(0.5f);
        Assert.Equal(AdServices.STATE_WAITING_FOR_PRIVACY_SETTINGS, AdServices.state);
        PrivacySettings.SetUserAge(9);
        PrivacySettings.SetDataCollectionConsent(true);
        PrivacySettings.PrivacySettingsCollected();
        Assert.Equal((9, false), (PrivacySettings.user_age, PrivacySettings.consent_to_collect_data));
        PrivacySettings.UnlockPrivacyInit();
        Save();
        Wait(0.1f);
        Assert.Equal(AdServices.STATE_DISABLED, AdServices.state);

        StartKit();
        Wait(0.5f);
        Assert.Equal((9, true), (PrivacySettings.user_age, PrivacySettings.is_privacy_settings_collected));
    }

    [Theory]
    [InlineData("https://team.example/privacy?a=1&b=2", "https://team.example/privacy?a=1&b=2")]
    [InlineData("", MakersPage)]
    [InlineData("file:///etc/passwd", MakersPage)]
    [InlineData("/usr/bin/true", MakersPage)]
    [InlineData("calc.exe", MakersPage)]
    [InlineData("https:///nowhere", MakersPage)]
    [InlineData("//\u200e/://", MakersPage)]
    public void The_privacy_button_opens_web_pages_only_and_one_at_a_time(string link, string opened)
    {
        PrivacyPolicyController.Page = MakersPage;
        File.WriteAllText(CachedConfig, Json.Write(new AppConfigData { info = new(), settings = new() { privacy_policy_link = link } }));
        StartKit();
        Wait(0.5f);
        List<string> pages = [];
        Action<Uri> before = Links.Opener;
        Links.Opener = page => pages.Add(page.AbsoluteUri);
        try
        {
            PrivacyPolicyController.Show();
            PrivacyPolicyController.Show();
            Wait(2.1f);
            UrlOpener.Show("javascript:alert(1)");
            PrivacyPolicyController.Show();
        }
        finally
        {
            Links.Opener = before;
        }

        Assert.Equal([opened, opened], pages);
    }

    [Fact]
    public void Indicators_save_and_tell_only_real_changes()
    {
        StartStore();
        IndicatorController vibration = IndicatorManager.GetController(IndicatorType.Vibration);
        Assert.Equal((true, false), (vibration.Value, vibration.Enabled));
        List<bool> heard = [];
        vibration.OnValueChanged += heard.Add;
        vibration.Value = false;
        vibration.Value = false;
        Assert.Equal([false], heard);
        Assert.Equal(0, SavedData.GetInt("VexaIndicator_Vibration", -1));
        vibration.Value = true;
    }

    [Theory]
    [InlineData("1,5", 1.5)]
    [InlineData("1.5", 1.5)]
    [InlineData("1.234,5", 1234.5)]
    [InlineData("1,234.5", 1234.5)]
    [InlineData("1e3", 1000)]
    [InlineData("", -1)]
    [InlineData("a,b.c", -1)]
    public void Numbers_are_read_however_they_were_written(string text, double expected) =>
        Assert.Equal(expected, MathUtils.ParseDouble(text, -1));

    [Theory]
    [InlineData("1.2.3", 1002003)]
    [InlineData("1.2", 0)]
    [InlineData("1002003", 1002003)]
    [InlineData("a.b.c", 0)]
    public void Versions_become_codes(string version, int code) => Assert.Equal(code, SystemUtils.ConvertVersionStringToCode(version));

    [Fact]
    public void An_archive_cannot_write_outside_its_folder()
    {
        string folder = Path.Combine(Folders.Data, "in"), archive = Path.Combine(Folders.Data, "all.zip");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "a.txt"), "a");
        Assert.True(ZipUtils.Zip(folder, archive, System.IO.Compression.CompressionLevel.Fastest, false));
        Assert.True(ZipUtils.Extract(archive, Path.Combine(Folders.Data, "out")));
        Assert.Equal("a", File.ReadAllText(Path.Combine(Folders.Data, "out", "a.txt")));

        using MemoryStream hostile = new();
        using (System.IO.Compression.ZipArchive zip = new(hostile, System.IO.Compression.ZipArchiveMode.Create, leaveOpen: true))
        {
            zip.CreateEntry("../escaped.txt").Open().Dispose();
        }

        Assert.False(ZipUtils.Extract(hostile, Path.Combine(Folders.Data, "out")));
        Assert.False(File.Exists(Path.Combine(Folders.Data, "escaped.txt")));
    }

    [Theory]
    [InlineData(System.IO.Compression.CompressionLevel.Optimal)]
    [InlineData(System.IO.Compression.CompressionLevel.NoCompression)]
    public void An_archive_cannot_bring_more_than_it_says(System.IO.Compression.CompressionLevel level)
    {
        const int Length = 1_000_000, Said = 1000, PlaceOfLength = 24;
        string folder = Directory.CreateDirectory(Path.Combine(Folders.Data, "out")).FullName;
        using MemoryStream archive = new();
        using (System.IO.Compression.ZipArchive zip = new(archive, System.IO.Compression.ZipArchiveMode.Create, leaveOpen: true))
        {
            using Stream entry = zip.CreateEntry("a", level).Open();
            entry.Write(new byte[Length]);
        }

        Assert.False(ZipUtils.Extract(archive, folder, Length));
        Span<byte> bytes = archive.GetBuffer();
        BitConverter.GetBytes(Said).CopyTo(bytes[(bytes.IndexOf("PK\x01\x02"u8) + PlaceOfLength)..]);
        ZipUtils.Extract(archive, folder, Length);
        Assert.InRange(Directory.GetFiles(folder).Sum(static file => new FileInfo(file).Length), 0, Said);
    }

    [Fact]
    public void Only_one_game_at_a_time_has_the_players_data()
    {
        Assert.True(Folders.TryClaim(out IDisposable? claim));
        Assert.False(Folders.TryClaim(out _));
        claim!.Dispose();
        Assert.True(Folders.TryClaim(out claim));
        claim!.Dispose();
    }
}
