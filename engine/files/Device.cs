namespace Engine;

/// <summary>Facts about the machine.</summary>
public static class Device
{
    /// <summary>Language and region that the user reads, as in "de_AT".</summary>
    public static string Language { get; set; } = new[] { "LC_ALL", "LC_MESSAGES", "LANG" }
        .Select(Environment.GetEnvironmentVariable).FirstOrDefault(static name => !string.IsNullOrEmpty(name)) ?? "en";

    /// <summary>The player works with the game, and with no other program.</summary>
    public static bool HasFocus { get; set; } = true;

    /// <summary>Keeps the screen from going dark while nobody touches anything.</summary>
    public static bool StaysAwake { get; set; }
}
