namespace Engine;

/// <summary>A place as scripts name it: "-45 3.2" on the floor, "-45 1 3.2" with a height, or "ball + 0 1 0".</summary>
/// <param name="Near">It is measured from whatever has this name; empty: from the house.</param>
/// <param name="Offset">Its height does not count on the floor.</param>
public readonly record struct ScriptPlace(string Near, Vector3 Offset, bool IsOnFloor)
{
    public static ScriptPlace Read(int line, string[] tokens)
    {
        if (ScriptValue.IsNumber(tokens[0]))
        {
            return tokens.Length == 2
                ? new ScriptPlace("", OnFloor(), IsOnFloor: true)
                : new ScriptPlace("", ScriptValue.Vector(line, tokens), IsOnFloor: false);
        }

        if (tokens.Length > 1 && tokens[1] != "+") throw new ScriptError(line, $"a \"+\" is missing behind \"{tokens[0]}\"");
        return new ScriptPlace(tokens[0], tokens.Length == 1 ? Vector3.Zero : ScriptValue.Vector(line, tokens[2..]), IsOnFloor: false);

        Vector3 OnFloor() => new(ScriptValue.Number(line, tokens[0]), 0, ScriptValue.Number(line, tokens[1]));
    }
}
