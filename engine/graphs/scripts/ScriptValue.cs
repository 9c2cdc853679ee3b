using System.Globalization;

namespace Engine;

/// <summary>Reads what follows a word.</summary>
public static class ScriptValue
{
    public static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    public static float Number(int line, string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new ScriptError(line, $"\"{text}\" is no number");

    /// <summary>Two or three numbers.</summary>
    public static Vector3 Vector(int line, string[] text) => text.Length is 2 or 3
        ? new Vector3(Number(line, text[0]), Number(line, text[1]), text.Length == 3 ? Number(line, text[2]) : 0)
        : throw new ScriptError(line, $"\"{string.Join(' ', text)}\" should be two or three numbers");

    /// <summary>Numbers, places and the like; names and all that only the game understands stay text.</summary>
    internal static object Read(int line, string kind, string[] text)
    {
        switch (kind)
        {
            case "number": return Number(line, Single());
            case "whole": return (int)Number(line, Single());
            case "yes" when Single() is "yes" or "on": return true;
            case "yes" when Single() is "no" or "off": return false;
            case "yes": throw new ScriptError(line, $"\"{Single()}\" is neither yes nor no");
            case "angles" or "present-angles":
                return text.Length == 1 ? new Vector3(0, 0, Number(line, text[0])) : Vector(line, text);
            case "size" or "present-size":
                Vector3 size = text.Length == 1 ? new Vector3(Number(line, text[0])) : Vector(line, text);
                return text.Length == 3 ? size : size with { Z = 1 };
            case "offset": return Vector(line, text);
            case "place" or "present-place": return ScriptPlace.Read(line, text);
            case "thing" or "creature": return Single();
            case "things": return text;
            default: return string.Join(' ', text);
        }

        string Single() => text.Length == 1 ? text[0] : throw new ScriptError(line, $"\"{text[1]}\" says nothing here");
    }
}
