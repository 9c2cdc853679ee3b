namespace Mollips.Showroom;

/// <summary>The buttons and the star bar of the house. A tap on the empty floor gives a star, and somebody new can be had.</summary>
static class HouseUIShowroom
{
    public static void Build()
    {
        Room.Build();
        Managers.Build();
        new SceneObject("tutorial").Add<TutorialManager>();
        HouseUITemplate.Build(InterfaceTemplate.Build());
        new SceneObject("giver").Add<Giver>();
    }

    sealed class Giver : Component
    {
        protected override void Start() => CurrencyManager.Instance!.ChangeCurrency(Currencies.Token, 1, countCollected: false);

        protected override void Update()
        {
            Vector2 finger = Input.Pointer.Position;
            if (!Input.Pointer.IsPressed || finger.Y > Screen.Height * 0.7f) return;
            CurrencyManager.Instance!.AddCoins(1, Camera.Main!.FromScreen(finger.At(0)));
        }
    }
}
