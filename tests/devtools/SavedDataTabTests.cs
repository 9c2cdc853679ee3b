using System.IO.Compression;
using Mollips;
using Quillotar;
using Quillotar.SavedDataManager;
using Quillotar.Utils.Debug.Console;

namespace Tests;

/// <summary>What a tester does with saved data, all of it with fingers in the makers' console.</summary>
public sealed class SavedDataTabTests : HouseVisit
{
    static readonly string[] creatures =
        ["cat", "bunny", "owl", "dragon", "dog", "bear", "fox", "hamster", "mouse", "frog", "penguin", "chick"];

    readonly SnapshotServer server = new();

    static SceneObject Front => DebugConsole.instance!.canvas.Owner;

    static string Said => Front.GetInChildren<ContentSavedData>()!.info_text.Value;

    static string[] Rows =>
        [.. Front.GetInChildren<ContentSavedData>()!.snapshots_group.GetAllInChildren<SavedDataSnapshotEntry>().Select(static row => row.snapshot.name)];

    public override void Dispose()
    {
        server.Dispose();
        GameSnapshotController.session_token = "";
        base.Dispose();
    }

    [Fact]
    public void A_house_comes_back_to_the_last_star_after_a_reset_and_another_first_day()
    {
        Own(6, [.. creatures.Select(static key => (key, AnimalManager.AnimalStage.Adult))]);
        SavedDataHelper.SetDateTime("HiddenRewardsAppCloseTime", Time.LocalNow.AddMinutes(-3));
        Enter();
        CurrencyManager.Instance!.ChangeCurrency(Currencies.Star, 17, countCollected: false);
        for (int i = 0; i < 5; i++) DropStar(new Vector3(-60 + (3 * i), 0, -3), 1 + i, id: $"star {i}");
        Wait(3);
        string[] house = Describe();
        Assert.Equal(creatures.Length + 5 + 1 + 1, house.Length);

        Open("Saved Data");
        Freeze("full house");
        Press("New snapshot");
        Input.KeyPressed(Key.Escape);
        Wait(0.1f);
        Press("Reset game");
        Press("Cancel");
        Assert.False(World.WantsRestart);
        Press("Reset game");
        Press("Reset");
        Assert.Equal("Saved data resetted", Said);
        BeginAgain();
        Assert.NotEqual(house, Describe());
        Own(6, ("owl", AnimalManager.AnimalStage.Kid));
        Restart();
        Wait(5);

        Open("Saved Data");
        Press("New snapshot");
        Input.Typed("an owl\n");
        Wait(0.1f);
        Assert.Equal(["an owl", "full house"], Rows);
        Press("Load");
        Press("Load");
        Assert.Equal("Loaded 'full house'", Said);
        CurrencyManager.Instance!.ChangeCurrency(Currencies.Star, 1000, countCollected: false);
        BeginAgain();
        Assert.Equal(house, Describe());

        Open("Saved Data");
        Press("Delete");
        Assert.Equal(2, Rows.Length);
        Press("Delete");
        Assert.Equal(("Deleted 'full house' snapshot", "an owl"), (Said, string.Join(", ", Rows)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Names_of_all_scripts_are_kept_as_they_were_typed_and_a_letter_goes_as_a_whole()
    {
        Enter();
        Open("Saved Data");
        string[] names = ["Замок", "Замка", "猫の家", "قلعة", "🚀", "🎈", "cafe\u0301"];
        foreach (string name in names) Freeze(name + "👨‍👩‍👧e\u0301\b\b");
        Restart();
        Open("Saved Data");
        Assert.Equal(names.Order(StringComparer.Ordinal), Rows.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_house_travels_over_the_makers_server()
    {
        const string Name = "Größe \"9\" & 猫";
        Enter();
        Open("Saved Data");
        Assert.Null(DebugConsole.instance!.console.GetButtonForTab("Saved Data Online"));
        Servers.Snapshots = server.Address;
        SavedData.SetString("house", "castle");
        Restart();
        Open("Saved Data Online");
        Assert.Contains("Password", LoginForm.password_input.Label.Value);
        Login("wrong");
        Settle(static () => LoginSaid == "Authentication failed.");
        Assert.Equal("", LoginForm.username_input.Value);
        Login(SnapshotServer.Password);
        Settle(static () => LoginSaid == "Authenticated successfully.");
        Wait(1);
        Assert.False(LoginForm.Owner.IsActive);

        Freeze(Name);
        Settle(static () => Rows.Length == 1);
        Assert.Equal("Successfully uploaded game snapshot to server.", Said);
        server.Archives["zz"] = [];
        Press("Refresh");
        Settle(static () => Rows.Length == 2);
        Assert.Equal([Name, "zz"], Rows);

        SavedData.SetString("house", "hut");
        Press("Delete");
        Press("Delete");
        Settle(static () => Rows.Length == 1);
        Assert.Equal("Deleted 'zz' snapshot", Said);
        Press("Load");
        Press("Load");
        Settle(static () => World.WantsRestart);
        Assert.Contains("GET /files/" + Uri.EscapeDataString(Name), server.Questions);
        BeginAgain();
        Assert.Equal("castle", SavedData.GetString("house"));

        server.Token = "";
        Open("Saved Data Online");
        Settle(static () => LoginForm.Owner.IsActive);
        Assert.Equal("Not authenticated", LoginSaid);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("empty", "Server returned an empty file")]
    [InlineData("damaged", "Failed to load 'x'")]
    [InlineData("cut", "Failed to load 'x'")]
    [InlineData("foreign", "Failed to load 'x'")]
    [InlineData("spoilt", "Failed to load 'x'")]
    [InlineData("huge", "Failed to load 'x'")]
    [InlineData("escaping", "Failed to load 'x'")]
    [InlineData("untyped", "Unknown content-type for received file.")]
    [InlineData("unsafe", "Failed communicating with server.")]
    [InlineData("nowhere", "Failed communicating with server.")]
    public void An_archive_that_is_no_house_of_this_game_changes_nothing(string archive, string answer)
    {
        const int Huge = 257 << 20;
        Servers.Snapshots = server.Address;
        GameSnapshotController.session_token = server.Token = "SID=1";
        SavedData.SetString("house", "castle");
        Enter();
        Save();
        string house = File.ReadAllText(MainFile);
        server.Archives["x"] = archive switch
        {
            "empty" => [],
            "damaged" => "PK and then nothing that one could read"u8.ToArray(),
            "cut" => Zip(("saved_data.json", house))[..^40],
            "foreign" => Zip(("read me.txt", "Hello")),
            "spoilt" => Zip(("saved_data.json", house[..500])),
            "huge" => Zip(("saved_data.json", house), ("zeros", new string('0', Huge))),
            "escaping" => Zip(("saved_data.json", house), ("../../../../../house", "hut")),
            _ => Zip(("saved_data.json", house)),
        };
        if (archive == "untyped") server.ArchiveType = "application/zip; charset=utf-8";
        if (archive == "unsafe") server.ArchiveAddress = "http://archive.example/files/";
        if (archive == "nowhere") server.ArchiveAddress = "/files/";

        Open("Saved Data Online");
        Settle(static () => Rows.Length == 1);
        Press("Load");
        Press("Load");
        Settle(() => Said == answer);
        Assert.False(World.WantsRestart);
        Assert.Equal(archive is not ("unsafe" or "nowhere"), server.Questions.Contains("GET /files/x"));
        GameSnapshotController.TakeOver();
        StartStore();
        Assert.Equal("castle", SavedData.GetString("house"));
        Assert.Equal(["saved_data.json", "saved_data_backup.json"], Directory.GetFiles(Folders.Data).Select(Path.GetFileName).Order());
        Assert.DoesNotContain(Errors, static error => error.Contains("SID=1"));

        static byte[] Zip(params (string Name, string Text)[] files)
        {
            using MemoryStream packed = new();
            using (ZipArchive zip = new(packed, ZipArchiveMode.Create))
            {
                foreach ((string name, string text) in files)
                {
                    using StreamWriter entry = new(zip.CreateEntry(name, CompressionLevel.Fastest).Open());
                    entry.Write(text);
                }
            }

            return packed.ToArray();
        }
    }

    static LoginForm LoginForm => Front.GetInChildren<LoginForm>(includeInactive: true)!;

    static string LoginSaid => LoginForm.info_message.Value;

    static string[] Describe() =>
    [
        .. AnimalManager.Instance!.GetUnlockedAnimals().Select(static key => $"{key}: {AnimalManager.Instance!.GetAnimalStage(key)}"),
        .. HouseManager.Instance!.GetCollectablesData().Select(static thing => $"{thing.id}: {thing.amount}"),
        $"{CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star)} stars",
    ];

    static void Open(string tab)
    {
        DebugConsole.instance!.Open();
        Wait(0.1f);
        DebugConsole.instance.console.ShowTab(tab);
        Wait(0.1f);
    }

    /// <summary>Taps the button of that name which is in front of the others.</summary>
    static void Press(string name)
    {
        PushButton button = Front.GetAllInChildren<PushButton>().Last(button => button.Value == name);
        Tap(button.Owner.RectTransform.WorldRect.Centre);
        Wait(0.1f);
    }

    static void Freeze(string name)
    {
        Press("New snapshot");
        Input.Typed(name);
        Wait(0.1f);
        Press("Freeze");
    }

    static void Login(string password)
    {
        Tap(LoginForm.username_input.Owner.RectTransform.WorldRect.Centre);
        Input.Typed($"{SnapshotServer.User}\t{password}\n");
        Wait(0.1f);
    }

    /// <summary>The program ends and starts itself again.</summary>
    static void BeginAgain()
    {
        Assert.True(World.WantsRestart);
        DateTime now = Time.UtcNow;
        World.Quit();
        World.Reset();
        GameSnapshotController.TakeOver();
        Time.SetWallClock(now);
        StartStore();
        Enter();
    }
}
