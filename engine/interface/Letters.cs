using System.Globalization;

namespace Engine;

/// <summary>A written text: what <see cref="Text"/> in canvases and <see cref="TextRenderer"/> in the world have in common.</summary>
sealed class Letters
{
    char[] signs = [];
    int count;
    string? value = "";

    public string Value => value ??= new string(signs, 0, count);

    public float Size { get; set; } = 42;

    /// <summary>Where a line would be wider than this, all is written smaller.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    public Colour? Shadow { get; set; }

    public Vector2 Alignment { get; set; } = new(0.5f);

    /// <summary>All figures are equally wide, so that columns of numbers stand straight and a clock does not dance.</summary>
    public bool HasEqualFigures { get; set; }

    /// <summary>False when it says so already.</summary>
    public bool Set(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(signs.AsSpan(0, count))) return false;
        if (text.Length > signs.Length) signs = new char[text.Length];
        text.CopyTo(signs);
        count = text.Length;
        value = null;
        return true;
    }

    public bool Set(int number)
    {
        Span<char> text = stackalloc char[11];
        number.TryFormat(text, out int length, default, CultureInfo.InvariantCulture);
        return Set(text[..length]);
    }

    /// <summary>Width and height of all lines, in units of a canvas.</summary>
    /// <param name="width">Longer lines go on below.</param>
    public Vector2 Measure(float width = float.PositiveInfinity) => Measure(width, out _);

    /// <param name="rect">In units of a canvas; <paramref name="scale"/> turns them into those of the shape.</param>
    /// <param name="wraps">Lines that are longer than the rectangle go on below.</param>
    public void Write(Shape shape, Rect rect, Colour colour, float scale = 1, bool wraps = false)
    {
        const float Drop = 4;
        if (Shadow is { } deep) WriteOnce(shape, rect with { Y = rect.Y - Drop }, deep with { A = deep.A * colour.A }, scale, wraps, isShadow: true);
        WriteOnce(shape, rect, colour, scale, wraps);
    }

    /// <param name="fitting">The size at which it is written.</param>
    Vector2 Measure(float width, out float fitting)
    {
        Vector2 block = Vector2.Zero;
        Scanner scanner = Scan(width);
        while (scanner.NextLine()) block = new Vector2(MathF.Max(block.X, scanner.LineWidth), block.Y + Letter.LineHeight);
        fitting = MathF.Min(Size, MostWidth / block.X);
        return block * fitting;
    }

    Scanner Scan(float width) => new(signs.AsSpan(0, count), width / Size, HasEqualFigures);

    void WriteOnce(Shape shape, Rect rect, Colour colour, float scale, bool wraps, bool isShadow = false)
    {
        uint packed = colour.Packed();
        float width = wraps ? rect.Width : float.PositiveInfinity;
        Vector2 block = Measure(width, out float fitting);
        float size = fitting * scale;
        float y = (rect.Y + ((rect.Height - block.Y) * Alignment.Y) + block.Y - ((Letter.LineHeight + Letter.Capitals) / 2 * fitting)) * scale;
        Scanner scanner = Scan(width);
        while (scanner.NextLine())
        {
            float x = (rect.X + ((rect.Width - (scanner.LineWidth * fitting)) * Alignment.X)) * scale;
            while (scanner.NextLetter(out Letter letter, out float at))
            {
                uint tint = scanner.Colour is { } own && !isShadow ? (own with { A = own.A * colour.A }).Packed() : packed;
                Add(letter.Sprite, new Vector2(at, 0), tint);
                Add(letter.Accent, new Vector2(at, 0) + letter.AccentPlace, tint);
            }

            y -= Letter.LineHeight * size;

            void Add(Sprite? sprite, Vector2 corner, uint tint)
            {
                if (sprite is null) return;
                Rect place = sprite.Rect;
                corner += place.Min;
                shape.Add(sprite, new Rect(x + (corner.X * size), y + (corner.Y * size), place.Width * size, place.Height * size), tint);
            }
        }
    }

    /// <summary>Goes through a text line by line and sign by sign, and obeys its tags.</summary>
    /// <param name="limit">Longer lines go on below, at size 1.</param>
    ref struct Scanner(ReadOnlySpan<char> text, float limit, bool hasEqualFigures)
    {
        const string FixedWidth = "<mspace=", FixedWidthEnd = "</mspace>", Coloured = "<color=", ColouredEnd = "</color>";

        readonly ReadOnlySpan<char> text = text;
        ReadOnlySpan<char> line;
        int next;
        float x, cell;

        public float LineWidth { get; private set; }

        /// <summary>That of the letter, where a tag gives it one.</summary>
        public Colour? Colour { get; private set; }

        public bool NextLine()
        {
            if (next > text.Length || text.IsEmpty) return false;
            ReadOnlySpan<char> rest = text[next..];
            int end = rest.IndexOf('\n');
            ReadOnlySpan<char> whole = end < 0 ? rest : rest[..end];
            next += whole.Length + 1;

            // Once through it for its width, then back to its beginning.
            (float firstCell, Colour? firstColour) = (cell, Colour);
            int length = Fit(whole);

            // What there is no room for is the next line, and no line break stands between the two.
            if (length < whole.Length) next -= whole.Length - length + 1;
            line = whole[..length];
            (cell, Colour, x) = (firstCell, firstColour, 0);
            return true;
        }

        /// <param name="at">Where the letter begins in the line, at size 1.</param>
        public bool NextLetter(out Letter letter, out float at)
        {
            while (ReadTag()) { }
            letter = default;
            at = x;
            if (line.IsEmpty) return false;
            char sign = line[0];
            letter = Letter.Of(sign);
            line = line[1..];
            float room = cell > 0 ? cell : hasEqualFigures && char.IsAsciiDigit(sign) ? Letter.Figure : 0;
            if (room > 0) at += (room - letter.Width) / 2;
            x += room > 0 ? room : letter.Width;
            return true;
        }

        /// <summary>How many signs of a line there is room for, broken after a blank where there is one.</summary>
        int Fit(ReadOnlySpan<char> whole)
        {
            line = whole;
            x = LineWidth = 0;
            int cut = 0;
            float cutWidth = 0;
            while (true)
            {
                int before = whole.Length - line.Length;
                float width = x;
                if (!NextLetter(out _, out _)) break;
                int after = whole.Length - line.Length;
                if (whole[after - 1] == ' ')
                {
                    (cut, cutWidth) = (after, width);
                }
                else if (x > limit && before > 0)
                {
                    LineWidth = cut > 0 ? cutWidth : width;
                    return cut > 0 ? cut : before;
                }
            }

            LineWidth = x;
            return whole.Length;
        }

        bool ReadTag()
        {
            if (line.IsEmpty || line[0] != '<') return false;
            if (Skip(FixedWidthEnd))
            {
                cell = 0;
                return true;
            }

            if (Skip(ColouredEnd))
            {
                Colour = null;
                return true;
            }

            int end = line.IndexOf('>');
            if (end < 0) return false;
            if (line.StartsWith(Coloured) && Engine.Colour.TryParse(line[Coloured.Length..end], out Colour colour))
            {
                Colour = colour;
            }
            else if (line.StartsWith(FixedWidth) && line[..end].EndsWith("em")
                && float.TryParse(line[FixedWidth.Length..(end - 2)], CultureInfo.InvariantCulture, out float width))
            {
                cell = width;
            }
            else
            {
                return false;
            }

            line = line[(end + 1)..];
            return true;
        }

        bool Skip(string tag)
        {
            if (!line.StartsWith(tag)) return false;
            line = line[tag.Length..];
            return true;
        }
    }
}
