using Quillotar.Cryptography;
using Quillotar.Logging;
using Quillotar.Tools.Utils;

namespace Quillotar;

/// <content>
/// What the device keeps for the kit: it sees values and their keys only enciphered. Work on one key is done in the order in which it was
/// asked for.
/// </content>
public sealed partial class VexaTools
{
    /// <summary>A device that has not answered by then will not.</summary>
    const double LongestAnswer = 10;

    /// <summary>The last work on each key.</summary>
    readonly Dictionary<string, Routine> pending_operations = [];

    /// <summary>By what was asked for; none until the device has answered.</summary>
    readonly Dictionary<(string Operation, string Key), VexaToolsAsyncData?> receivedAsyncValues = [];

    bool hasComplained;

    /// <returns>Whether it has been handed to the device.</returns>
    public static bool SetValue(string key, string value)
    {
        if (!CanEncipher()) return false;
        vexaTools?.SetValue(AES.Encrypt(key), AES.Encrypt(value));
        return true;
    }

    /// <returns>The default when there is none, or none that can be read.</returns>
    public static string GetValue(string key, string default_value)
    {
        if (!CanEncipher()) return default_value;
        try { return AES.Decrypt(vexaTools!.GetValue(AES.Encrypt(key), default_value)); }
        catch { return default_value; }
    }

    public static void RemoveValue(string key)
    {
        if (CanEncipher()) vexaTools?.RemoveValue(AES.Encrypt(key));
    }

    public static void GetValueAsync(string key, Action<string> callback, string default_value = "")
    {
        if (CanEncipher()) instance!.AddRoutineToList(key, former => instance!.Get(former, key, callback, default_value));
        else callback(default_value);
    }

    /// <param name="callback">Hears whether the device has confirmed it.</param>
    public static void SetValueAsync(string key, string value, Action<bool>? callback = null)
    {
        if (CanEncipher()) instance!.AddRoutineToList(key, former => instance!.Set(former, key, value, callback));
        else callback?.Invoke(false);
    }

    /// <summary>Without the maker's settings nothing is kept. The log says so once.</summary>
    static bool CanEncipher()
    {
        if (instance is not { } tools) return false;
        if (AES.IsReady || tools.hasComplained) return AES.IsReady;
        tools.hasComplained = true;
        VexaLogger.LogWarning(
            "No values are kept: that takes libssl, and ValuePassword, ValueSalt and ValueVector (16 letters) in maker.props.");
        return false;
    }

    void AddRoutineToList(string key, Func<Routine?, IEnumerator<Wait>> operation)
    {
        foreach ((string other, Routine routine) in pending_operations)
        {
            if (!routine.IsRunning) pending_operations.Remove(other);
        }

        pending_operations[key] = Run(operation(pending_operations.GetValueOrDefault(key)));
    }

    IEnumerator<Wait> Get(Routine? former, string key, Action<string> callback, string default_value)
    {
        if (former is not null) yield return former;
        Task<string> name = Task.Run(() => AES.Encrypt(key));
        yield return name;
        (string, string) question = (VexaToolsAsyncData.EVENT_GET, name.Result);
        yield return Ask(question, () => vexaTools!.GetValueAsync(name.Result, default_value));
        receivedAsyncValues.Remove(question, out VexaToolsAsyncData? answer);
        Task<string> value = Task.Run(() => AES.Decrypt(answer?.value ?? ""));
        yield return value;
        callback(value.IsCompletedSuccessfully ? value.Result : default_value);
    }

    IEnumerator<Wait> Set(Routine? former, string key, string value, Action<bool>? callback)
    {
        if (former is not null) yield return former;
        Task<string> name = Task.Run(() => AES.Encrypt(key)), content = Task.Run(() => AES.Encrypt(value));
        yield return Task.WhenAll(name, content);
        (string, string) question = (VexaToolsAsyncData.EVENT_SET, name.Result);
        yield return Ask(question, () => vexaTools!.SetValueAsync(name.Result, content.Result));
        receivedAsyncValues.Remove(question, out VexaToolsAsyncData? answer);
        callback?.Invoke(answer is not null);
    }

    /// <summary>Until the device has answered, or has had its time.</summary>
    Wait Ask((string Operation, string Key) question, Action request)
    {
        receivedAsyncValues[question] = null;
        try { request(); }
        catch (Exception e) { VexaLogger.LogException(e, Owner); }

        double limit = Time.RealNow + LongestAnswer;
        return Wait.Until(() => receivedAsyncValues[question] is not null || Time.RealNow >= limit);
    }

    /// <summary>What nobody waits for any longer is dropped.</summary>
    void TakeAnswer(string text)
    {
        if (Json.Read<VexaToolsAsyncData>(text) is not { operation: { } operation, key: { } key } answer) return;
        if (receivedAsyncValues.ContainsKey((operation, key))) receivedAsyncValues[(operation, key)] = answer;
    }
}
