using Quillotar.Logging;

namespace Quillotar;

/// <summary>Hands events to Firebase at once. Where it has no client, as on a desktop, they are gone.</summary>
public static class FirebaseAnalytics
{
    public static IFirebaseClient? Client { get; set; }

    /// <returns>False when the client has failed.</returns>
    public static bool LogEvent(string name, params (string Name, object Value)[] parameters)
    {
        try
        {
            Client?.LogEvent(name, parameters);
            return true;
        }
        catch (Exception e)
        {
            VexaLogger.Log($"Could not send event:\n{e}");
            return false;
        }
    }
}
