namespace Mollips.Drawing;

/// <summary>
/// The paper under the lines of a picture. A stroke stays in the part on which it begins: every pixel belongs to one part, and where
/// two of them meet lies a line.
/// </summary>
public sealed class Sheet
{
    readonly int width, height;
    readonly Bitmap picture;

    /// <summary>Which part each pixel belongs to; 0 is the paper itself. It is found out in the background.</summary>
    readonly Task<byte[]> partMap;

    /// <summary>How much of each pixel the present stroke covers, and what was there before it.</summary>
    readonly byte[] cover;
    readonly uint[] before;
    PixelArea stroke;

    public Sheet(int width, int height, IEnumerable<Sprite> parts)
    {
        (this.width, this.height) = (width, height);
        picture = new Bitmap(width, height);
        picture.Pixels.Fill(uint.MaxValue);
        cover = new byte[width * height];
        before = new uint[width * height];
        Texture = new Texture(width, height) { Bitmap = picture, IsPainted = true, Name = "sheet" };
        Sprite[] all = [.. parts];
        partMap = Task.Run(() => FindParts(all));
    }

    public Texture Texture { get; }

    public int PartAt(Vector2 point) =>
        point is { X: >= 0, Y: >= 0 } && point.X < width && point.Y < height ? partMap.Result[((int)point.Y * width) + (int)point.X] : -1;

    /// <summary>The next lines are one stroke, which covers evenly however often it crosses itself.</summary>
    public void BeginStroke()
    {
        for (int y = stroke.Bottom; y < stroke.Top; y++) cover.AsSpan((y * width) + stroke.Left, stroke.Width).Clear();
        stroke = default;
        picture.Pixels.CopyTo(before);
    }

    /// <summary>Paints a line with round ends on one part. Points are pixels from the lower left corner.</summary>
    public void Draw(Vector2 from, Vector2 to, float radius, int part, in Paint paint)
    {
        float reach = radius + 0.5f;
        Vector2 min = Vector2.Min(from, to) - new Vector2(reach), max = Vector2.Max(from, to) + new Vector2(reach);
        PixelArea area = new(
            Math.Max(0, (int)min.X), Math.Max(0, (int)min.Y), Math.Min(width, (int)max.X + 1), Math.Min(height, (int)max.Y + 1));
        if (area.IsEmpty) return;
        stroke = stroke.With(area);
        Texture.Fresh = Texture.Fresh.With(area);
        Vector2 way = to - from;
        float length = way.Length();
        Vector2 along = length > 0 ? way / length : Vector2.UnitX;
        Span<uint> pixels = picture.Pixels;
        byte[] parts = partMap.Result;
        for (int y = area.Bottom; y < area.Top; y++)
        {
            (int left, int right) = Row(from, to, along, reach, y + 0.5f);
            int end = (y * width) + Math.Min(right, area.Right);
            for (int i = (y * width) + Math.Max(left, area.Left); i < end; i++)
            {
                if (parts[i] != part || cover[i] == byte.MaxValue) continue;
                int x = i - (y * width);
                Vector2 place = new Vector2(x + 0.5f, y + 0.5f) - from;
                float distance = Vector2.Distance(place, along * Math.Clamp(Vector2.Dot(place, along), 0, length));
                byte share = (byte)(Math.Clamp(reach - distance, 0, 1) * byte.MaxValue);
                if (share <= cover[i]) continue;
                cover[i] = share;
                pixels[i] = Mix(before[i], paint.At(x, y), share);
            }
        }
    }

    /// <summary>Where a line with round ends crosses a row of pixels, or a little more.</summary>
    static (int Left, int Right) Row(Vector2 from, Vector2 to, Vector2 along, float reach, float y)
    {
        float left = float.MaxValue, right = float.MinValue;
        Include(from);
        Include(to);

        // The straight sides lie beside the line, at its reach.
        if (MathF.Abs(along.Y) > 0.001f)
        {
            Vector2 side = new Vector2(-along.Y, along.X) * reach;
            Cross(from + side);
            Cross(from - side);
        }

        return left > right ? default : (Math.Max(0, (int)left), Math.Max(0, (int)right + 1));

        void Include(Vector2 end)
        {
            float half = (reach * reach) - ((y - end.Y) * (y - end.Y));
            if (half < 0) return;
            half = MathF.Sqrt(half);
            left = MathF.Min(left, end.X - half);
            right = MathF.Max(right, end.X + half);
        }

        void Cross(Vector2 begin)
        {
            float share = (y - begin.Y) / (to.Y - from.Y);
            if (share is < 0 or > 1) return;
            float x = begin.X + (share * (to.X - from.X));
            left = MathF.Min(left, x);
            right = MathF.Max(right, x);
        }
    }

    static uint Mix(uint below, uint above, uint share)
    {
        if (share == byte.MaxValue) return above;
        uint rest = byte.MaxValue - share;
        uint odd = ((((above >> 8) & 0xFF00FF) * share) + (((below >> 8) & 0xFF00FF) * rest)) / byte.MaxValue;
        uint result = 0xFF000000 | ((odd & 0xFF) << 8);
        for (int shift = 0; shift <= 16; shift += 16)
        {
            uint mixed = ((((above >> shift) & 0xFF) * share) + (((below >> shift) & 0xFF) * rest)) / byte.MaxValue;
            result |= mixed << shift;
        }

        return result;
    }

    byte[] FindParts(Sprite[] sprites)
    {
        byte[] parts = new byte[width * height];
        PixelReader reader = new();
        for (int i = 0; i < sprites.Length; i++) Enter(sprites[i], (byte)(i + 1), reader, parts);
        return parts;
    }

    /// <summary>All pixels that a part covers are its own, until another one lies before it.</summary>
    void Enter(Sprite part, byte number, PixelReader reader, byte[] parts)
    {
        const uint Half = 0x80000000;
        if (reader.Read(part.Texture) is not { } pixels) return;
        Vector2 corner = (part.Rect.Min * 100) + (new Vector2(width, height) / 2), size = part.Rect.Size * 100;
        Vector2 source = part.Area.Min * new Vector2(part.Texture.Width, part.Texture.Height);
        Vector2 step = part.Area.Size * new Vector2(part.Texture.Width, part.Texture.Height) / size;
        for (int y = Math.Max(0, (int)MathF.Round(corner.Y)); y < MathF.Min(height, corner.Y + size.Y); y++)
        {
            int row = (int)(source.Y + ((y + 0.5f - corner.Y) * step.Y)) * part.Texture.Width;
            for (int x = Math.Max(0, (int)MathF.Round(corner.X)); x < MathF.Min(width, corner.X + size.X); x++)
            {
                if (pixels[row + (int)(source.X + ((x + 0.5f - corner.X) * step.X))] >= Half) parts[(y * width) + x] = number;
            }
        }
    }
}
