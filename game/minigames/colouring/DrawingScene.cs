namespace Mollips.Drawing;

/// <summary>The colouring book, in a room of its own with an easel.</summary>
static class DrawingScene
{
    public static void Build()
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(viewHeight: 4.5f);
        SceneObject room = new("room"), frame = new("frame");
        room.Transform.Position = new Vector3(0, 0, 20);
        SceneObject garland = new("garland");
        garland.Transform.Position = new Vector3(-12, 7.5f, 19);
        Hangings.Add(garland, width: 24, height: 0, order: 0);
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
            garland = garland,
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
