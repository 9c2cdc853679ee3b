namespace Engine;

/// <summary>One sign of the game's own hand.</summary>
/// <param name="Sprite">White, on its base line, at size 100; none for a blank.</param>
/// <param name="Width">From its own beginning to that of the next one, at size 1.</param>
/// <param name="Accent">What stands over or under it.</param>
/// <param name="AccentPlace">Where that begins, at size 1.</param>
readonly record struct Letter(Sprite? Sprite, float Width, Sprite? Accent = null, Vector2 AccentPlace = default)
{
    /// <summary>From one line to the next, and the height of capitals, at size 1.</summary>
    public const float LineHeight = 1.18f, Capitals = 0.64f;

    /// <summary>Room for any figure.</summary>
    public const float Figure = 0.63f;

    const float SmallLetters = 0.44f;

    /// <summary>Signs that are a letter with something over or under it, and those letters.</summary>
    static readonly (char Accent, string Signs, string Letters)[] accented =
    [
        ('´', "áéíóúýćĺńŕśźÁÉÍÓÚÝĆĹŃŔŚŹ", "aeıouyclnrszAEIOUYCLNRSZ"),
        ('ˋ', "àèìòùÀÈÌÒÙ", "aeıouAEIOU"),
        ('ˆ', "âêîôûĉĝĥŝŵŷÂÊÎÔÛĈĜĤŜŴŶ", "aeıoucghswyAEIOUCGHSWY"),
        ('ˇ', "čďěľňřšťžČĎĚĽŇŘŠŤŽ", "cdelnrstzCDELNRSTZ"),
        ('˜', "ãĩñõũÃĨÑÕŨ", "aınouAINOU"),
        ('¨', "äëïöüÿÄËÏÖÜŸ", "aeıouyAEIOUY"),
        ('˙', "ċėġżĊĖĠİŻ", "cegzCEGIZ"),
        ('˚', "åůÅŮ", "auAU"),
        ('˘', "ăĕğĭŏŭĂĔĞĬŎŬ", "aegıouAEGIOU"),
        ('¯', "āēīōūĀĒĪŌŪ", "aeıouAEIOU"),
        ('˝', "őűŐŰ", "ouOU"),
        ('¸', "çģķļņŗşţÇĢĶĻŅŖŞŢ", "cgklnrstCGKLNRST"),
        ('˛', "ąęįųĄĘĮŲ", "aeiuAEIU"),
    ];

    static Letter[]? known;

    /// <summary>A sign that was never drawn shows as a question mark, also where it is a pair, and any kind of blank as nothing.</summary>
    public static Letter Of(char sign)
    {
        known ??= Load();
        if (char.IsLowSurrogate(sign)) return default;
        if (char.IsWhiteSpace(sign)) sign = ' ';
        Letter letter = known[sign < known.Length ? sign : '?'];
        return letter.Width > 0 ? letter : known['?'];
    }

    static Letter[] Load()
    {
        // As far as Latin letters go.
        Letter[] letters = new Letter[0x180];
        letters['?'] = new Letter(null, Capitals);
        if (Resources.Drawing("letters") is not { } drawing) return letters;
        for (int i = 0; i < letters.Length; i++)
        {
            string name = ((char)i).ToString();
            if (drawing.FindMark(name) is { } next) letters[i] = new Letter(drawing.Sprite(name), next.X);
        }

        foreach ((char accent, string signs, string plain) in accented)
        {
            string name = accent.ToString();
            Sprite? sprite = drawing.Sprite(name);
            float width = drawing.Mark(name)?.X ?? 0;
            for (int i = 0; i < signs.Length; i++)
            {
                Letter letter = letters[plain[i]];
                bool isHigh = accent is not ('¸' or '˛') && (char.IsUpper(plain[i]) || plain[i] is 'd' or 'h' or 'l' or 't');
                Vector2 place = new((letter.Width - width) / 2, isHigh ? Capitals - SmallLetters : 0);
                letters[signs[i]] = letter with { Accent = sprite, AccentPlace = place };
            }
        }

        return letters;
    }
}
