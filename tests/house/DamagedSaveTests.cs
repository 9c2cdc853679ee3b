using System.Text.Json.Nodes;
using Mollips;
using Quillotar;
using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>Whatever single value a bad disk or a curious hand has spoilt, the house opens and lives.</summary>
public sealed class DamagedSaveTests : HouseVisit
{
    readonly List<string> faults = [];

    public DamagedSaveTests() => Log.Written += Note;

    public override void Dispose()
    {
        Log.Written -= Note;
        base.Dispose();
    }

    [Theory]
    [InlineData("?")]
    [InlineData("-7")]
    [InlineData("1;;|;x|,(NaN, 1)")]
    public void One_spoilt_value_never_keeps_the_house_shut(string rubbish)
    {
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Kid), ("dragon", AnimalStage.Baby), ("bunny", AnimalStage.Egg));
        Enter();
        DropStar(new Vector3(-55, 0, -3), 2, id: "gift");
        ItemManager.Instance!.SpawnStickerBox(new Vector3(-40, 3, -5), UnlockRequirement.Animal, "cat")!.StartDropAnimation();
        SavedData.SetInt("Hat_cat", 0);
        SavedData.SetString("DecorateModeData", "nursery-wall|wall-hearts");
        Wait(10);
        World.Quit();
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        string saved = File.ReadAllText(MainFile), mirror = File.ReadAllText(PreferencesFile);
        foreach (JsonNode? pair in JsonNode.Parse(saved)!["pairs"]!.AsArray())
        {
            string key = (string)pair!["k"]!;
            World.Reset();
            File.WriteAllText(MainFile, saved);
            File.WriteAllText(PreferencesFile, mirror);
            StartStore();
            SavedData.SetString(key, rubbish);
            Enter();
            Wait(1);
            Assert.True(faults.Count == 0, $"{key}: {string.Join('\n', faults)}");
        }
    }

    void Note(string text, string trace, LogKind kind)
    {
        if (kind == LogKind.Exception) faults.Add(text + trace);
    }
}
