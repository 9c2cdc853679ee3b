namespace Mollips.Showroom;

/// <summary>The reward wheel of the minigames. A tap on the button spins it.</summary>
static class WheelShowroom
{
    enum Prize
    {
        JetPack,
        Magnet,
        Coins,
    }

    public static void Build()
    {
        Room.Build();
        Managers.Build();
        SceneObject screen = InterfaceTemplate.Build();
        Button button = Controls.RoundButton(screen, "ui/button-play").At(-120, -120, corner: Vector2.One);
        Text count = Controls.Write(button.Owner, new Vector2(0, -1), "0", 52, Controls.Ink);
        Window window = RewardWheelTemplate.Build(
            screen, wheel => new Window { wheel = wheel, Screen = screen, Button = button.Transform, Count = count });
        window.wheel.SetupWheelParts(
        [
            Part(Prize.JetPack, "jetpack", 0.45f, "#FFDC7C", 150, 0.98f),
            Part(Prize.Magnet, "magnet", 0.45f, "#8FDDD2", 150, 0.98f),
            Part(Prize.Coins, "coins", 0.1f, "#C6AFF6", 172, 0.62f),
        ]);
        button.Clicked = window.StartDebugAnim;
    }

    static WheelPartData Part(Prize prize, string picture, float share, string colour, float distance, float scale) => new()
    {
        booster = prize,
        sprite = Resources.Sprite($"jumper/boosters/{picture}.sticker"),
        amount = share,
        color = Colour.Parse(colour),
        positionOffset = distance,
        scaleFactor = scale,
    };

    sealed class Window : BoosterRewardUI<Prize>
    {
        int won;

        public required SceneObject Screen { get; init; }
        public required Transform Button { get; init; }
        public required Text Count { get; init; }

        protected override void PauseGame(bool pause) { }

        protected override void FlyToButton(WheelPartData won, Vector3 from, Action arrived) =>
            FlyingIcon.Fly(Screen, won.sprite, from.XY(), Button, arrived, Sounds.Effect("star_land"));

        protected override void AddCharge(Prize booster) => Count.Value = $"{++won}";
    }
}
