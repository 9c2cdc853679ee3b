using SkiaSharp;

namespace Tests;

public sealed class PictureTests
{
    [Fact]
    public void Names_lead_to_sprites_marks_and_letters_and_missing_ones_are_noted()
    {
        Artwork fridge = Assert.IsType<Artwork>(Resources.Drawing("house/furniture/fridge"));
        Sprite open = Assert.IsType<Sprite>(Resources.Sprite("house/furniture/fridge/door.open"));
        Assert.Same(open, fridge.Sprite("door.open"));
        Assert.DoesNotContain(open, fridge.Shown);
        Assert.Equal(new Vector2(-0.42f, 2.16f), fridge.Mark("food-1"));
        Assert.True(Resources.Texture("house/rooms/kitchen/wall")!.Repeats);

        Assert.Null(Resources.Sprite("house/furniture/fridge/engine"));
        Assert.Contains("sprite house/furniture/fridge/engine", Resources.Missing);
        Assert.Null(fridge.Mark("engine"));
        Assert.Contains("mark house/furniture/fridge/at.engine", Resources.Missing);
    }

    [Fact]
    public void A_bitmap_survives_its_png_file_which_others_read_too_and_a_damaged_one_is_none()
    {
        Bitmap picture = new(3, 2) { [0, 0] = new Colour(1, 0, 0), [2, 1] = new Colour(0, 0.2f, 1, 0.4f) };
        byte[] file = picture.ToPng();
        Assert.Equal(picture.Pixels, Bitmap.FromPng(file)!.Pixels);
        Assert.Equal(SKColors.Red, SKBitmap.Decode(file).GetPixel(0, 1));
        Assert.Null(Bitmap.FromPng(file[..^20]));
        Assert.Null(Bitmap.FromPng([]));

        Assert.Equal(0.5f, picture.Sample(1 / 3f, 0).R, 0.01f);
        byte[] levels = picture.Show().Levels!;
        Assert.Equal([0, 20, 102, 102], levels[^4..]);
    }

    [Fact]
    public void A_sprites_pixels_can_be_copied()
    {
        Bitmap star = Bitmap.Of(Resources.Sprite("ui/star/star")!)!;
        Assert.Equal(0, star[0, 0].A);
        Assert.Equal(1, star[star.Width / 2, star.Height / 2].A);
        Assert.True(star[star.Width / 2, star.Height / 2].R > 0.9f);
    }
}
