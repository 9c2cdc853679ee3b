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

    public Colour? Shadow { get; set; }

    public Vector2 Alignment { get; set; } = new(0.5f);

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
    public Vector2 Measure()
    {
        Vector2 size = Vector2.Zero;
        Scanner scanner = new(signs.AsSpan(0, count));
        while (scanner.NextLine()) size = new Vector2(MathF.Max(size.X, scanner.LineWidth), size.Y + Letter.LineHeight);
        return size * Size;
    }

    /// <param name="rect">In units of a canvas; <paramref name="scale"/> turns them into those of the shape.</param>
    public void Write(Shape shape, Rect rect, Colour colour, float scale = 1)
    {
        const float Drop = 4;
        if (Shadow is { } deep) WriteOnce(shape, rect with { Y = rect.Y - Drop }, deep with { A = deep.A * colour.A }, scale);
        WriteOnce(shape, rect, colour, scale);
    }

    void WriteOnce(Shape shape, Rect rect, Colour colour, float scale)
    {
        uint packed = colour.Packed();
        float size = Size * scale;
        Vector2 block = Measure();
        float y = (rect.Y + ((rect.Height - block.Y) * Alignment.Y) + block.Y - ((Letter.LineHeight + Letter.Capitals) / 2 * Size)) * scale;
        Scanner scanner = new(signs.AsSpan(0, count));
        while (scanner.NextLine())
        {
            float x = (rect.X + ((rect.Width - (scanner.LineWidth * Size)) * Alignment.X)) * scale;
            while (scanner.NextLetter(out Letter letter, out float at))
            {
                if (letter.Sprite is not { } sprite) continue;
                Rect place = sprite.Rect;
                shape.Add(
                    sprite, new Rect(x + ((at + place.X) * size), y + (place.Y * size), place.Width * size, place.Height * size), packed);
            }

            y -= Letter.LineHeight * size;
        }
    }

    /// <summary>Goes through a text line by line and sign by sign, and obeys its tags.</summary>
    ref struct Scanner(ReadOnlySpan<char> text)
    {
        const string FixedWidth = "<mspace=", FixedWidthEnd = "</mspace>";

        readonly ReadOnlySpan<char> text = text;
        ReadOnlySpan<char> line;
        int next;
        float x, cell;

        public float LineWidth { get; private set; }

        public bool NextLine()
        {
            if (next > text.Length || text.IsEmpty) return false;
            ReadOnlySpan<char> rest = text[next..];
            int end = rest.IndexOf('\n');
            line = end < 0 ? rest : rest[..end];
            next += line.Length + 1;

            // Once through it for its width, then back to its beginning.
            ReadOnlySpan<char> whole = line;
            float firstCell = cell;
            x = 0;
            while (NextLetter(out _, out _)) { }
            LineWidth = x;
            line = whole;
            cell = firstCell;
            x = 0;
            return true;
        }

        /// <param name="at">Where the letter begins in the line, at size 1.</param>
        public bool NextLetter(out Letter letter, out float at)
        {
            while (ReadTag()) { }
            letter = default;
            at = x;
            if (line.IsEmpty) return false;
            letter = Letter.Of(line[0]);
            line = line[1..];
            if (cell > 0) at += (cell - letter.Width) / 2;
            x += cell > 0 ? cell : letter.Width;
            return true;
        }

        bool ReadTag()
        {
            if (line.StartsWith(FixedWidthEnd))
            {
                cell = 0;
                line = line[FixedWidthEnd.Length..];
                return true;
            }

            int end = line.IndexOf("em>");
            if (end < 0 || !line.StartsWith(FixedWidth)
                || !float.TryParse(line[FixedWidth.Length..end], CultureInfo.InvariantCulture, out float width)) return false;
            cell = width;
            line = line[(end + 3)..];
            return true;
        }
    }
}
