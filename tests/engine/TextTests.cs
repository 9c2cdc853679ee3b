namespace Tests;

public sealed class TextTests : FreshWorld
{
    [Fact]
    public void Signs_of_fixed_width_keep_a_countdown_from_dancing()
    {
        Text text = NewText();
        text.Size = 50;
        text.Value = "<mspace=0.6em>01:11";
        Assert.Equal(5 * 0.6f * 50, text.PreferredSize.X, 1e-3f);
        text.Value = "<mspace=0.6em>00:59";
        Assert.Equal(5 * 0.6f * 50, text.PreferredSize.X, 1e-3f);
        text.Value = "Miaow!\nMi";
        float width = text.PreferredSize.X, height = text.PreferredSize.Y;
        text.Value = "Miaow!";
        Assert.Equal((width, height / 2), (text.PreferredSize.X, text.PreferredSize.Y));
        text.Value = "<mspace=oops> 3 < 4";
        Assert.True(text.PreferredSize.X > width);
    }

    [Fact]
    public void Long_lines_go_on_below_and_colours_take_no_room()
    {
        Text text = NewText(wraps: true);
        text.RectTransform.Size = new Vector2(200, 0);
        text.Owner.Add(new SizeFitter { Width = false });
        text.Value = "a cat";
        float line = text.RectTransform.Size.Y;
        foreach ((string value, int lines) in ((string, int)[])
            [
                ("a <color=#FF0000>cat</color>", 1), ("a cat and an owl", 3), ("a cat\n\nan owl", 3), ("an  ", 1), ("", 0),
                ("acatandanowlandadog", 3), ("1 < 2 <b>", 1),
            ])
        {
            text.Value = value;
            Assert.Equal((value, lines), (value, (int)MathF.Round(text.RectTransform.Size.Y / line)));
        }
    }

    [Fact]
    public void What_another_system_writes_between_words_and_after_lines_is_blank()
    {
        Text text = NewText();
        text.Value = "at Miaow() \n9:00 AM";
        Vector2 size = text.PreferredSize;
        text.Value = "at\tMiaow()\r\n9:00\u202fAM";
        Assert.Equal(size, text.PreferredSize);
        text.Value = "at Miaow()?\n9:00 AM";
        Assert.NotEqual(size, text.PreferredSize);
    }

    [Fact]
    public void A_letter_takes_the_same_room_with_an_accent()
    {
        Text text = NewText();
        text.Value = "Zwolf owls, Zaba";
        Vector2 size = text.PreferredSize;
        text.Value = "Zwölf owls, Żaba";
        Assert.Equal(size, text.PreferredSize);
    }

    [Fact]
    public void A_number_that_changes_every_frame_allocates_nothing()
    {
        Text text = NewText();
        for (int i = 990; i < 1010; i++) Show(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 990; i < 1010; i++) Show(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal("1009", text.Value);

        void Show(int number)
        {
            text.Set(number);
            World.Step(1f / 60, draw: true);
        }
    }

    static Text NewText(bool wraps = false)
    {
        new SceneObject("camera").Add<Camera>();
        SceneObject canvas = new("canvas", rect: true);
        canvas.Add<Canvas>();
        return new SceneObject("text", canvas, rect: true).Add(new Text { Wraps = wraps });
    }
}
