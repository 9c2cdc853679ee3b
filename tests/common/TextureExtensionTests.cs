using Mollips;

namespace Tests;

public sealed class TextureExtensionTests
{
    static readonly Colour red = new(1, 0, 0);

    [Fact]
    public void Fills_stop_where_the_picture_says()
    {
        Assert.Equal("RR.|RR.|...", Filled("##.|##.|...", picture => TextureExtension.FloodFillArea(picture, 0, 1, red)));
        Assert.Equal("RRR|RRR", Filled("...|...", picture => TextureExtension.FloodFillArea(picture, 2, 0, red)));
        Assert.Equal(
            "RR#.|R#..", Filled("-.#.|.#..", picture => TextureExtension.FloodFillBorder(picture, 0, 0, red, new Colour(0, 0, 0))));
        Assert.Equal(".#.", Filled(".#.", picture => TextureExtension.FloodFillBorder(picture, 1, 0, red, new Colour(0, 0, 0))));
    }

    [Fact]
    public void A_fill_by_brightness_tells_what_it_has_filled()
    {
        float grey = 0.5019608f - 1e-6f; // that of '-'
        Colour[] mask = [];
        TextureExtension.Point[] points = [];
        string filled = Filled("#..#|#.-#|####", picture =>
            mask = TextureExtension.FloodFillBorderGrayScale(picture, 1, 1, red, grey, out points));
        Assert.Equal("#RR#|#RR#|####", filled);
        Assert.Equal([new TextureExtension.Point(1, 1), new TextureExtension.Point(2, 2)], points);
        Assert.Equal(4, mask.Count(colour => colour == Colour.White));

        Filled(".#.", picture => mask = TextureExtension.FloodFillBorderGrayScale(picture, 1, 0, red, grey, out points));
        Assert.Equal([new TextureExtension.Point(10000, 10000), new TextureExtension.Point(-10000, -10000)], points);
        Assert.All(mask, colour => Assert.Equal(Colour.Clear, colour));
    }

    [Fact]
    public void A_resize_samples_at_the_lower_left_of_each_pixel()
    {
        Bitmap source = new(2, 1) { [0, 0] = new Colour(0, 0, 0), [1, 0] = Colour.White };
        Bitmap target = TextureExtension.ScaleTexture(source, 4, 2);
        Assert.Equal((4, 2), (target.Width, target.Height));
        Assert.Equal([0, 0, 128, 255], Enumerable.Range(0, 4).Select(x => (int)(target.Pixels[x + 4] & 255)));
    }

    /// <summary>Rows from the top: # black, - grey, . white, R filled.</summary>
    static string Filled(string drawing, Action<Bitmap> fill)
    {
        string[] rows = drawing.Split('|');
        Bitmap picture = new(rows[0].Length, rows.Length);
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                float grey = rows[^(y + 1)][x] switch { '#' => 0, '-' => 0.5019608f, _ => 1 };
                picture[x, y] = new Colour(grey, grey, grey);
            }
        }

        fill(picture);
        return string.Join('|', Enumerable.Range(0, picture.Height).Reverse().Select(y =>
            string.Concat(Enumerable.Range(0, picture.Width).Select(x => picture[x, y] == red ? 'R' : rows[^(y + 1)][x]))));
    }
}
