namespace Engine;

/// <summary>One sign of the game's own hand.</summary>
/// <param name="Sprite">White, on its base line, at size 100; none for a blank.</param>
/// <param name="Width">From its own beginning to that of the next one, at size 1.</param>
readonly record struct Letter(Sprite? Sprite, float Width)
{
    /// <summary>From one line to the next, and the height of capitals, at size 1.</summary>
    public const float LineHeight = 1.18f, Capitals = 0.64f;

    /// <summary>Room for any figure.</summary>
    public const float Figure = 0.63f;

    static Letter[]? known;

    /// <summary>A sign that was never drawn shows as a question mark, and any kind of blank as nothing.</summary>
    public static Letter Of(char sign)
    {
        known ??= Load();
        if (char.IsWhiteSpace(sign)) sign = ' ';
        Letter letter = known[sign < known.Length ? sign : '?'];
        return letter.Width > 0 ? letter : known['?'];
    }

    static Letter[] Load()
    {
        Letter[] letters = new Letter[128];
        letters['?'] = new Letter(null, Capitals);
        if (Resources.Drawing("letters") is not { } drawing) return letters;
        for (int i = 0; i < letters.Length; i++)
        {
            string name = ((char)i).ToString();
            if (drawing.Mark(name) is { } next) letters[i] = new Letter(drawing.Sprite(name), next.X);
        }

        return letters;
    }
}
