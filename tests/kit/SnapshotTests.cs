using Quillotar;
using Quillotar.SavedDataManager;

namespace Tests;

/// <summary>The files of snapshots. Each house here has a name, a key and a picture that no other has.</summary>
public sealed class SnapshotTests : FreshKit
{
    /// <summary>It only begins like one that Windows reserves.</summary>
    const string Name = "comb";

    static string Snapshots => GameSnapshotController.snapshots_folder_path;

    static string Kept => Path.Combine(Snapshots, Name);

    public override void Dispose()
    {
        SnapshotFiles.Changing = null;
        base.Dispose();
    }

    /// <summary>What lies on the disk before each change is what a killed game leaves there. The next start is killed as well, again and again.</summary>
    [Fact]
    public void Killed_at_any_moment_it_leaves_all_of_the_old_house_or_all_of_the_new_one()
    {
        string nothing = Read(), castle = Furnish("castle");
        Freeze();
        string hut = Furnish("hut");
        int kills = 0;
        KillDuring(Freeze, [hut], [castle, hut]);
        string tent = Furnish("tent");
        KillDuring(Load, [tent, hut], [hut]);
        KillDuring(GameSnapshotController.ResetSavedData, [tent, hut, nothing], [hut]);
        Assert.InRange(kills, 50, 1000);

        void KillDuring(Action work, string[] houses, string[] snapshots)
        {
            List<string> left = [];
            SnapshotFiles.Changing = () => left.Add(CopyAll());
            work();
            SnapshotFiles.Changing = null;
            left.Add(CopyAll());
            kills += left.Count;
            string house = "", snapshot = "";
            foreach (string copy in left)
            {
                In(copy, () =>
                {
                    for (int changes = 0; !TakeOver(changes, new OperationCanceledException()); changes++) kills++;
                    (house, snapshot) = (Read(), Read(Kept));
                });
                Assert.Contains(house, houses);
                Assert.Contains(snapshot, snapshots);
            }

            Assert.Equal((houses[^1], snapshots[^1]), (house, snapshot));
        }
    }

    [Fact]
    public void A_disk_that_refuses_a_change_leaves_one_whole_house_and_the_game_begins()
    {
        string castle = Furnish("castle");
        Freeze();
        string hut = Furnish("hut");
        Load();
        List<string> houses = [];
        for (int changes = 0; houses.LastOrDefault() != castle; changes++)
        {
            In(CopyAll(), () =>
            {
                Assert.True(TakeOver(changes, new IOException("refused")));
                houses.Add(Read());
            });
        }

        Assert.InRange(houses.Count, 5, 50);
        Assert.All(houses.SkipLast(1), house => Assert.Equal(hut, house));
    }

    [Theory]
    [InlineData("")]
    [InlineData(" ")]
    [InlineData("..")]
    [InlineData(".workshop")]
    [InlineData("../data")]
    [InlineData("a\\b")]
    [InlineData("end.")]
    [InlineData("nul.txt")]
    [InlineData("Com1")]
    public void Names_that_are_no_plain_folder_make_and_delete_nothing(string name)
    {
        string castle = Furnish("castle");
        GameSnapshotController.CreateSnapshot(name, SnapshotStorageType.Local);
        GameSnapshotController.RemoveSnapshot(new GameSnapshot(SnapshotStorageType.Local, null, name, Path.Combine(Snapshots, name)));
        Assert.False(Directory.Exists(Snapshots));
        Assert.Equal(castle, Read());
    }

    [Fact]
    public void What_was_fetched_is_no_part_of_a_house_wherever_the_player_keeps_it()
    {
        Folders.Data = Path.Combine(Folders.Data, "cache", "data");
        string castle = Furnish("castle");
        string[] fetched = [CachedConfig, Path.Combine(Folders.Data, "in use"), Path.Combine(Folders.Data, "cache", "a.txt")];
        Directory.CreateDirectory(Path.GetDirectoryName(fetched[^1])!);
        foreach (string file in fetched) File.WriteAllText(file, "{}");
        Freeze();
        Assert.Equal(castle, Read(Kept));
        Assert.Equal(["CraftedItems"], Directory.GetDirectories(Kept).Select(Path.GetFileName));
        Assert.DoesNotContain(Directory.GetFiles(Kept), file => fetched.Select(Path.GetFileName).Contains(Path.GetFileName(file)));
        GameSnapshotController.ResetSavedData();
        GameSnapshotController.TakeOver();
        Assert.All(fetched, static file => Assert.True(File.Exists(file)));
        Assert.NotEqual(castle, Read());
    }

    static void Freeze() => GameSnapshotController.CreateSnapshot(Name, SnapshotStorageType.Local);

    static void Load() => GameSnapshotController.Load(GameSnapshotController.GetLocalSnapshot(Name)!);

    /// <summary>Another house takes the place of the one that is there.</summary>
    static string Furnish(string name)
    {
        foreach (string file in Directory.GetFiles(Folders.Data)) File.Delete(file);
        Preferences.Erase();
        StartStore();
        SavedData.SetString("house", name);
        SavedData.SetString("house with " + name, "");
        string pictures = Path.Combine(Folders.Data, "CraftedItems");
        if (Directory.Exists(pictures)) Directory.Delete(pictures, recursive: true);
        Directory.CreateDirectory(pictures);
        foreach (string picture in (string[])["door", name]) File.WriteAllText(Path.Combine(pictures, picture), name);
        Save();
        return Read();
    }

    /// <summary>The house that a start finds.</summary>
    static string Read()
    {
        StartStore();
        return Read(Folders.Data);
    }

    static string Read(string folder)
    {
        string pictures = Path.Combine(folder, "CraftedItems");
        IEnumerable<string> keys = Json.Read<SavedDataParserPairs>(File.ReadAllText(Path.Combine(folder, "saved_data.json")))!.ToDictionary()
            .Where(static pair => pair.Key.StartsWith("house", StringComparison.Ordinal)).Select(static pair => $"{pair.Key}: {pair.Value}");
        IEnumerable<string> files = Directory.Exists(pictures)
            ? Directory.GetFiles(pictures).Select(static file => $"{Path.GetFileName(file)}: {File.ReadAllText(file)}")
            : [];
        return string.Join(", ", keys.Concat(files).Order());
    }

    /// <summary>Puts all files there are now into a folder of their own.</summary>
    static string CopyAll()
    {
        string copy = Path.Combine(Folders.Preferences, "..", "copies", Guid.NewGuid().ToString());
        foreach (string folder in (string[])[Folders.Data, Folders.Preferences])
        {
            string place = Path.Combine(copy, Path.GetFileName(folder));
            Directory.CreateDirectory(place);
            foreach (string one in Directory.GetDirectories(folder, "*", SearchOption.AllDirectories))
            {
                Directory.CreateDirectory(Path.Combine(place, Path.GetRelativePath(folder, one)));
            }

            foreach (string one in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            {
                File.Copy(one, Path.Combine(place, Path.GetRelativePath(folder, one)));
            }
        }

        return copy;
    }

    /// <summary>Does something as if the player's files were such a copy.</summary>
    static void In(string copy, Action work)
    {
        (string data, string preferences) = (Folders.Data, Folders.Preferences);
        (Folders.Data, Folders.Preferences) = (Path.Combine(copy, "data"), Path.Combine(copy, "preferences"));
        work();
        (Folders.Data, Folders.Preferences) = (data, preferences);
        StartStore();
    }

    /// <param name="changes">After so many the fault happens, once.</param>
    /// <returns>False when that has ended the game.</returns>
    static bool TakeOver(int changes, Exception fault)
    {
        SnapshotFiles.Changing = () =>
        {
            if (changes-- == 0) throw fault;
        };
        try
        {
            GameSnapshotController.TakeOver();
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        finally
        {
            SnapshotFiles.Changing = null;
        }
    }
}
