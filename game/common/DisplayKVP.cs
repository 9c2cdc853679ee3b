namespace Mollips;

/// <summary>An entry of a registry: code looks it up by its key.</summary>
public sealed class DisplayKVP<T>(string key, T value)
{
    public string Key = key;
    public T Value = value;

    /// <summary>Stays the same when the key is renamed.</summary>
    public string Guid = "";
}
