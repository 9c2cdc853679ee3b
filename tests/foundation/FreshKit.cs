using Quillotar;
using Quillotar.Utils.Debug.Console;

namespace Tests;

/// <summary>Base of tests that need the kit: each has folders of its own, and can end and start the game again.</summary>
public abstract class FreshKit : FreshWorld
{
    readonly string root = Directory.CreateTempSubdirectory("mollips").FullName;

    protected FreshKit()
    {
        Folders.Data = Path.Combine(root, "data");
        Folders.Preferences = Path.Combine(root, "preferences");
        Log.Written += Note;
    }

    /// <summary>Everything that the log has called a warning.</summary>
    protected List<string> Warnings { get; } = [];

    /// <summary>Everything that the log has called worse.</summary>
    protected List<string> Errors { get; } = [];

    protected string MainFile => Path.Combine(Folders.Data, "saved_data.json");

    protected string TempFile => Path.Combine(Folders.Data, "saved_data_temp.json");

    protected string BackupFile => Path.Combine(Folders.Data, "saved_data_backup.json");

    protected string PreferencesFile => Path.Combine(Folders.Preferences, "preferences.json");

    protected string CachedConfig => Path.Combine(Folders.Data, "app_config.json");

    public override void Dispose()
    {
        Log.Written -= Note;
        base.Dispose();
        DebugConsole.KEY = "";
        Servers.ForgetAll();
        AdServices.Reset();
        AdServices.state = AdServices.STATE_DISABLED;
        AppConfig.settings = null;
        (ABTesting.test_id, ABTesting.variant_id) = (0, 0);
        Android.Side = null;
        PrivacyPolicyController.Page = "";
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        Directory.Delete(root, recursive: true);
    }

    /// <summary>Starts the kit as the first scene does.</summary>
    protected static void StartKit()
    {
        World.Reset();
        StartStore();
        PrivacySettings.Reset();
        World.Build(KitObjects.Build);
    }

    /// <summary>The configuration that came last says so. Else a show stands wherever a video could.</summary>
    protected void SwitchAdsOff()
    {
        Directory.CreateDirectory(Folders.Data);
        File.WriteAllText(CachedConfig, """{"info":{},"settings":{}}""");
    }

    /// <summary>Gives a server the real time that it needs to answer.</summary>
    /// <param name="step">Seconds of game time that pass in each thousandth of a real second.</param>
    protected static void Settle(Func<bool> isDone, float step = 0.0001f)
    {
        for (int tries = 0; !isDone() && tries < 10000; tries++)
        {
            Thread.Sleep(1);
            World.Step(step);
        }

        Assert.True(isDone());
    }

    protected static void OnAnotherThread(Action work)
    {
        Thread thread = new(() => work());
        thread.Start();
        thread.Join();
    }

    protected static void Save()
    {
        Assert.True(SavedData.Save());
        Assert.True(SavedData.WaitForWrites());
    }

    void Note(string text, string trace, LogKind kind)
    {
        if (kind == LogKind.Warning) Warnings.Add(text);
        else if (kind != LogKind.Log) Errors.Add(text);
    }
}
