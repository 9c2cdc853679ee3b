using System.Text.Json;

namespace Engine;

/// <summary>Records by the exact names of their public fields: absent ones keep their defaults, unknown ones are passed over.</summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    /// <exception cref="JsonException">The text is damaged or holds a value of another type.</exception>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, options);
}
