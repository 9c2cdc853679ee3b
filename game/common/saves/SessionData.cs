using System.Diagnostics.CodeAnalysis;

namespace Mollips;

/// <summary>Values by key that last until the game is closed.</summary>
public static class SessionData
{
    static readonly Dictionary<string, int> intData = [];
    static readonly Dictionary<string, float> floatData = [];
    static readonly Dictionary<string, string> stringData = [];

    public static void SetInt(string key, int value) => intData[key] = value;

    public static void SetFloat(string key, float value) => floatData[key] = value;

    public static void SetString(string key, string value) => stringData[key] = value;

    public static bool TryGetInt(string key, out int value) => intData.TryGetValue(key, out value);

    public static bool TryGetFloat(string key, out float value) => floatData.TryGetValue(key, out value);

    public static bool TryGetString(string key, [NotNullWhen(true)] out string? value) => stringData.TryGetValue(key, out value);

    public static void UnsetInt(string key) => intData.Remove(key);

    public static void UnsetAll(string key)
    {
        UnsetInt(key);
        UnsetFloat(key);
        UnsetString(key);
    }

    static void UnsetFloat(string key) => floatData.Remove(key);

    static void UnsetString(string key) => stringData.Remove(key);
}
