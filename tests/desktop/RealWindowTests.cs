using System.IO.Compression;
using System.Runtime.InteropServices;
using Desktop;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;
using Texture = Engine.Texture;

namespace Tests;

/// <summary>The real window and renderer, on the driver that needs no display.</summary>
public sealed class RealWindowTests : FreshWorld
{
    const int Width = 800, Height = 450;

    readonly Window window;
    readonly Painter painter;

    public RealWindowTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        window = new Window("test", Width, Height);
        painter = new Painter(window.Gl);
        new SceneObject("camera").Add(new Camera()).Transform.Position = new Vector3(0, 0, -10);
    }

    [Fact]
    public void A_click_and_a_tap_within_one_frame_both_count_where_they_were()
    {
        Vector2 place = new(400, 675);
        Happens(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 200, y = 112.5f } });
        Happens(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = 200, y = 112.5f } });
        Happens(new SDL_Event { tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, x = 0.25f, y = 0.25f } });
        Happens(new SDL_Event { tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_UP, x = 0.25f, y = 0.25f } });
        window.TakeEvents();

        World.Step(1f / 60);
        Assert.True(Input.IsPressed(MouseButton.Left));
        Assert.Equal(place, Input.MousePosition);
        Assert.Equal([new Touch(0, place, TouchPhase.Began)], Input.Touches.ToArray());

        World.Step(1f / 60);
        Assert.True(Input.IsReleased(MouseButton.Left));
        Assert.Equal([new Touch(0, place, TouchPhase.Ended)], Input.Touches.ToArray());
    }

    [Theory]
    [InlineData(1, 1, 0, 1)]
    [InlineData(1, 60, 0, 2)]
    [InlineData(1, 1, 50, 2)]
    [InlineData(3, 1, 0, 1)]
    public void A_click_that_the_system_tells_twice_counts_once_but_two_clicks_count_twice_also_in_one_slow_frame(
        byte firstButton, int pause, int way, int expected)
    {
        const ulong Millisecond = 1_000_000;
        ulong now = SDL_GetTicksNS();
        Click(firstButton, now, 0);
        Click(1, now + ((ulong)pause * Millisecond), way);

        window.TakeEvents();
        int clicks = 0;
        for (int frame = 0; frame < 6; frame++)
        {
            World.Step(1f / 60);
            if (Input.IsReleased(MouseButton.Left)) clicks++;
        }

        Assert.Equal(expected, clicks);

        void Click(byte button, ulong time, float x)
        {
            SDL_MouseButtonEvent click = new() { button = button, timestamp = time, x = x };
            Happens(new SDL_Event { button = click with { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN } });
            Happens(new SDL_Event { button = click with { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP } });
        }
    }

    [Fact]
    public void Enter_ends_a_line_and_what_other_programs_have_copied_can_be_pasted()
    {
        Clipboard.Text = "two\nlines";
        Press(SDL_Keycode.SDLK_V, SDL_Keymod.SDL_KMOD_LCTRL);
        Press(SDL_Keycode.SDLK_RETURN);
        Input.WantsEscape = true;
        Press(SDL_Keycode.SDLK_ESCAPE);
        window.TakeEvents();
        World.Step(1f / 60);
        Assert.Equal("two lines\n", Input.Typing);
        Assert.True(Input.IsPressed(Key.Escape));

        static void Press(SDL_Keycode key, SDL_Keymod with = 0) =>
            Happens(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, mod = with } });
    }

    [Fact]
    public void F11_fills_the_screen_and_Escape_gives_it_back()
    {
        Press(SDL_Keycode.SDLK_ESCAPE);
        Assert.Equal(Width, window.Width);
        Press(SDL_Keycode.SDLK_F11);
        Assert.NotEqual(Width, window.Width);
        Input.WantsEscape = true;
        Press(SDL_Keycode.SDLK_ESCAPE);
        Assert.NotEqual(Width, window.Width);
        Input.WantsEscape = false;
        Press(SDL_Keycode.SDLK_ESCAPE);
        Assert.Equal(Width, window.Width);

        void Press(SDL_Keycode key)
        {
            Happens(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key } });

            // The first call hears the key, the second one what has become of the window.
            window.TakeEvents();
            window.TakeEvents();
        }
    }

    [Fact]
    public void A_game_that_is_minimised_in_a_story_lets_the_screen_go_dark()
    {
        Device.StaysAwake = true;
        window.Show();
        Assert.False(SDL_ScreenSaverEnabled());
        Happens(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED } });
        window.TakeEvents();
        Assert.True(SDL_ScreenSaverEnabled());
        window.Show();
        Assert.False(SDL_ScreenSaverEnabled());
        Device.StaysAwake = false;
    }

    [Fact]
    public void Pages_keep_their_pictures_when_more_arrive()
    {
        Show(Page(0, Colour.Parse("#FF0000")), -4);
        Assert.Equal(("#FF0000", "none"), (Seen(200), Seen(600)));

        Show(Page(3, Colour.Parse("#0000FF80")), 4);
        Assert.Equal("#FF0000", Seen(200));
        Assert.NotEqual("none", Seen(600));
    }

    [Fact]
    public void Pages_take_turns_on_the_card_and_each_shows_its_own_picture()
    {
        const int Count = 40;
        DirectoryInfo folder = Directory.CreateTempSubdirectory("mollips-pages");
        SceneObject[] pages = [.. Enumerable.Range(0, Count).Select(number => Show(PackedPage(folder, number), 0))];
        foreach (SceneObject page in pages) page.SetActive(false);
        for (int i = 0; i < Count + 5; i++)
        {
            pages[i % Count].SetActive(true);
            Assert.Equal($"#{i % Count:X2}0080", Seen(400));
            Assert.InRange(painter.PictureBytes >> 20, 1, 256);
            pages[i % Count].SetActive(false);
        }

        // In one view they all need room at once.
        for (int i = 0; i < Count; i++)
        {
            pages[i].SetActive(true);
            pages[i].Transform.Position = new Vector3(i % 2 == 0 ? -4 : 4, 0, -i / 100f);
        }

        Assert.Equal(("#260080", "#270080"), (Seen(200), Seen(600)));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Pictures_that_the_player_has_made_show_also_when_the_card_was_full_before_they_came_into_view()
    {
        const int Beside = 12;
        Show(Drawing(2000, 3800, Colour.Parse("#0000FF")), 0);
        SceneObject[] drawings = [Show(Drawing(800, 800, Colour.Parse("#FF0000")), Beside), Show(Drawing(800, 800, Colour.Parse("#00FF00")), -Beside)];
        for (int frame = 0; frame < 20; frame++) Assert.Equal("#0000FF", Seen(400));
        drawings[0].Transform.Position = new Vector3(4, 0, 0);
        drawings[1].Transform.Position = new Vector3(-4, 0, 0);
        Assert.Equal(("#00FF00", "#FF0000"), (Seen(200), Seen(600)));

        static Texture Drawing(int width, int height, Colour colour)
        {
            Bitmap drawing = new(width, height);
            drawing.Pixels.Fill(colour.Packed());
            return drawing.Show();
        }
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData(null)]
    public void A_picture_that_cannot_be_read_leaves_a_gap_and_the_others_show(string? content)
    {
        string file = Path.GetTempFileName();
        if (content is null) File.Delete(file);
        else File.WriteAllText(file, content);
        Texture damaged = new(Texture.PageSize, Texture.PageSize) { Page = 0, LevelCount = 11, File = file };
        Show(damaged, -4);
        Show(Page(1, Colour.Parse("#FF0000")), 4);
        Assert.Equal(("none", "#FF0000"), (Seen(200), Seen(600)));
        File.Delete(file);
    }

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    /// <summary>The colour that the window shows there, halfway up.</summary>
    string Seen(int x)
    {
        World.Step(1f / 60, draw: true);
        painter.Paint(DrawList.Main, Width, Height);
        Span<byte> pixel = stackalloc byte[4];
        window.Gl.ReadPixels(x, Height / 2, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixel);
        string colour = $"#{pixel[0]:X2}{pixel[1]:X2}{pixel[2]:X2}";
        return colour == "#FFF4E4" ? "none" : colour;
    }

    static unsafe void Happens(SDL_Event e) => SDL_PushEvent(&e);

    static SceneObject Show(Texture texture, float x)
    {
        Sprite sprite = new("page", texture, new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1));
        SceneObject page = new("page");
        page.Add(new SpriteRenderer { Sprite = sprite }).Transform.Position = new Vector3(x, 0, 0);
        return page;
    }

    /// <summary>As the baker writes it, all of one colour: its number is the red.</summary>
    static Texture PackedPage(DirectoryInfo folder, int number)
    {
        string file = Path.Combine(folder.FullName, $"{number}");
        using (ZLibStream packed = new(File.Create(file), CompressionLevel.Fastest))
        {
            packed.Write(Page(number, new Colour(number / 255f, 0, 128 / 255f)).Levels);
        }

        return new Texture(Texture.PageSize, Texture.PageSize) { Page = number, LevelCount = 11, File = file };
    }

    static Texture Page(int number, Colour colour)
    {
        const int Levels = 11;
        byte[] pixels = new byte[Enumerable.Range(0, Levels).Sum(level => 4 * (Texture.PageSize >> level) * (Texture.PageSize >> level))];
        MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Fill(colour.Packed());
        return new Texture(Texture.PageSize, Texture.PageSize) { Page = number, LevelCount = Levels, Levels = pixels };
    }
}
