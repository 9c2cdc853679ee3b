using System.Text.Json;

namespace Bake;

/// <summary>A JSON file that can say where in it a fault lies.</summary>
public sealed class JsonFile : IDisposable
{
    static readonly JsonDocumentOptions lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    readonly string path, text;
    readonly JsonDocument document;

    public JsonFile(string path)
    {
        this.path = path;
        text = File.ReadAllText(path);
        try
        {
            document = JsonDocument.Parse(text, lenient);
        }
        catch (JsonException fault)
        {
            throw new BakeError(path, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    public JsonElement Root => document.RootElement;

    /// <summary>A fault in what stands under a name.</summary>
    public BakeError Fault(string name, string reason)
    {
        int at = text.IndexOf($"\"{name}\"", StringComparison.Ordinal);
        return new BakeError(path, at < 0 ? 0 : text.AsSpan(0, at).Count('\n') + 1, $"{name}: {reason}");
    }

    public void Dispose() => document.Dispose();
}
