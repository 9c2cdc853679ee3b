namespace Quillotar;

/// <summary>The way to the Android side and back.</summary>
public static class Android
{
    const string PLAYER_ACTIVITY_CLASS = "com.quillotar.player.PlayerActivity";

    /// <summary>A desktop has none.</summary>
    public static IAndroid? Side { get; set; }

    /// <summary>What the player looks at just now; most libraries ask for it.</summary>
    public static IAndroidObject? FindActivity(IAndroid android)
    {
        using IAndroidObject player = android.Open(PLAYER_ACTIVITY_CLASS);
        return player.GetStatic<IAndroidObject>("currentActivity");
    }

    /// <summary>Brings a message of the Android side, from any thread, to the object with this name in the next frame.</summary>
    public static void SendMessage(string name, string method, string text) => MainThreadExecutor.Instance?.Execute(() =>
    {
        foreach (IAndroidMessages receiver in SceneObject.Find(name)?.GetAll<IAndroidMessages>() ?? []) receiver.OnMessage(method, text);
    });
}
