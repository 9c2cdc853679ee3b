using System.Text.Json;
using Quillotar.Cryptography;
using Quillotar.Logging;
using Quillotar.Tools.Utils;

namespace Quillotar;

/// <summary>A desktop: it has no identifier, and no store has led to it. Values lie in a file.</summary>
public sealed class VexaToolsDesktop : VexaToolsDummy
{
    readonly string path = Path.Combine(Folders.Data, "values.json");

    ValueFile Content => field ??= Read();

    public override void RequestDeviceId() => VexaTools.TryInvokeEvent(VexaTools.EVENT_ON_RECEIVED_DEVICE_APP_SET_ID, "");

    public override void SetValue(string key, string value)
    {
        Content.values[key] = value;
        Write();
    }

    public override string GetValue(string key, string default_value) => Content.values.GetValueOrDefault(key, default_value);

    public override void RemoveValue(string key)
    {
        if (Content.values.Remove(key)) Write();
    }

    public override void GetValueAsync(string key, string default_value) =>
        Answer(VexaToolsAsyncData.EVENT_GET, key, GetValue(key, default_value));

    /// <summary>The answer comes when the value is on the disk, and not at all when it cannot be written.</summary>
    public override void SetValueAsync(string key, string value)
    {
        Content.values[key] = value;
        Write(() => Answer(VexaToolsAsyncData.EVENT_SET, key, value));
    }

    public override void RemoveValueAsync(string key)
    {
        Content.values.Remove(key);
        Write(() => Answer(VexaToolsAsyncData.EVENT_REMOVE, key, null));
    }

    static void Answer(string operation, string key, string? value)
    {
        string data = Json.Write(new VexaToolsAsyncData { operation = operation, key = key, value = value });
        MainThreadExecutor.Instance?.Execute(() => VexaTools.TryInvokeEvent(VexaTools.EVENT_ON_RECEIVED_VALUE_ASYNC, data));
    }

    ValueFile Read()
    {
        string mark = AES.Encrypt("");
        try
        {
            if (!File.Exists(path)) return new ValueFile { mark = mark };
            if (Json.Read<ValueFile>(Files.Read(path)) is { values: not null } content && content.mark == mark) return content;
            VexaLogger.LogWarning("The kept values were enciphered with other settings. They begin anew.");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            VexaLogger.LogWarning($"The kept values cannot be read and begin anew: {e.Message}");
        }

        return new ValueFile { mark = mark };
    }

    void Write(Action? then = null)
    {
        string text = Json.Write(Content);
        FileQueue.Add(path, () =>
        {
            try
            {
                Files.Write(path, text);
                then?.Invoke();
            }
            catch (Exception e)
            {
                VexaLogger.LogException(e);
            }
        });
    }

    sealed class ValueFile
    {
        /// <summary>An empty text, enciphered: it tells whether the values can be read.</summary>
        public string? mark;

        public Dictionary<string, string> values = [];
    }
}
