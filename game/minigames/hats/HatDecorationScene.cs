namespace Mollips.HatDecoration;

/// <summary>The hat maker's room.</summary>
static class HatDecorationScene
{
    public static void Build()
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(viewHeight: 4.5f);
        SceneObject room = new("room"), hat = new("hat") { Layer = GameLayers.Hat }, stand = new("stand", hat);
        hat.Transform.Position = new Vector3(0, 1.5f, 0);
        HatRoom walls = room.Add(new HatRoom
        {
            camera = camera,
            wall = Show("hats/room/wall", room, new Vector3(0, 0, 20)),
            table = Show("hats/room/table", hat, new Vector3(0, 0, 10)),
            leftCurtain = Show("hats/room/curtain-l", room, new Vector3(0, 0, 5)),
            rightCurtain = Show("hats/room/curtain-r", room, new Vector3(0, 0, 5)),
        });
        Show("hats/stand/shadow", stand, new Vector3(0, 0.1f, 4));
        Show("hats/stand/stand", stand, new Vector3(0, 0.1f, 3));
        HatUI window = HatScreenTemplate.Build(screen);
        SceneObject game = new("hat maker");
        game.Add(new GameController
        {
            gameCam = camera,
            room = walls,
            hatSO = HatBox.Hats,
            stickerSO = HatBox.Stickers,
            stickersUIHolder = window.stickerScrollRect.Content.Owner,
            stickersHolder = new SceneObject("stickers"),
            stickerUITemplate = HatScreenTemplate.StickerButton,
            stickerTemplate = HatScreenTemplate.Sticker,
            UIHatButtonTemplate = HatScreenTemplate.HatButton,
            displayHat = hat.Add<SpriteRenderer>(),
            doneButton = HatScreenTemplate.BuildSend(window),
            save = game.Add<Save>(),
            hatUI = window,
            rewardCurrency = new CurrencyItem(Currencies.Star),
            rewardAmmount = 2,
            backgroundMusic = Sounds.Music("music_hats"),
            ButtonClick = Controls.Click,
        });

        static Transform Show(string sprite, SceneObject parent, Vector3 place)
        {
            SceneObject part = new(sprite, parent);
            part.Transform.Position = place;
            part.Add(new SpriteRenderer { Sprite = Resources.Sprite(sprite) });
            return part.Transform;
        }
    }
}
