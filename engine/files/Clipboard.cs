namespace Engine;

/// <summary>Text on its way from one program to another. The window hands over the system's; without one the game keeps its own.</summary>
public static class Clipboard
{
    static string own = "";

    public static Action<string> Writer { get; set; } = static text => own = text;

    public static Func<string> Reader { get; set; } = static () => own;

    public static string Text
    {
        get => Reader();
        set => Writer(value);
    }
}
