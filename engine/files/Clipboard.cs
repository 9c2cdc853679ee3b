namespace Engine;

/// <summary>Text on its way from one program to another.</summary>
public static class Clipboard
{
    static string own = "";

    /// <summary>The system's, as long as there is a window. Else the game keeps its own.</summary>
    public static (Func<string> Read, Action<string> Write)? System { get; set; }

    public static string Text
    {
        get => System?.Read() ?? own;
        set
        {
            if (System is { } system) system.Write(value);
            else own = value;
        }
    }
}
