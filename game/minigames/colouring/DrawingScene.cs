namespace Mollips.Drawing;

/// <summary>The colouring book, in a room of its own with an easel.</summary>
static class DrawingScene
{
    public static void Build()
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(viewHeight: 4.5f);
        SceneObject room = new("room"), frame = new("frame");
        room.Transform.Position = new Vector3(0, 0, 20);
        SceneObject wall = new("wall");
        wall.Transform.Position = new Vector3(-12, 0, 19);
        Hangings.Add(wall, width: 24, height: 7.5f, order: 0);
        DrawingUI window = DrawingScreenTemplate.Build(screen);
        SceneObject game = new("colouring");
        ColoringController book = game.Add(new ColoringController
        {
            minigameType = Minigame.Drawing,
            gameCamera = camera,
            drawingUI = window,
            save = game.Add<ColoringSave>(),
            frameGO = frame.Add(new SlicedRenderer { Edge = Frame.Edge }),
            easel = Easel.Build(),
            background = room.Add(new SpriteRenderer { Sprite = Resources.Sprite("colouring/studio/room") }),
            templatesSO = ColouringBook.templates,
            colorPalette = ColouringBook.Colours,
            effectsPalette = ColouringBook.Patterns,
            framesPalette = ColouringBook.Frames,
            doneButton = DrawingScreenTemplate.BuildDone(window),
            rewardCurrency = new CurrencyItem(Currencies.Star),
            PaintingLoop = Sounds.Effect("brush_paint"),
            backgroundMusic = Sounds.Music("music_colouring"),
            ButtonClick = Sounds.Effect("ui_button"),
            ButtonDoneClick = Sounds.Effect("jingle_done"),
        });
        screen.Get<TouchEcho>()!.IsAnswered = book.IsOnSheet;
    }
}
