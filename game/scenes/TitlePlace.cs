namespace Mollips;

/// <summary>
/// Where something stands on the title screen. Higher windows spread everything upward and downward, as they stretch the picture behind it,
/// and high ones have room for larger things. Where the screen is less wide than planned, all comes closer together and is smaller.
/// </summary>
sealed class TitlePlace(Vector2 wide, Vector2 high, float size) : Component
{
    protected override void Wake() => Fit();

    protected override void Update() => Fit();

    void Fit()
    {
        const float WindowWidth = 1600, WindowHeight = 900, Growth = 1.5f;
        bool isHigh = ViewShape.IsHigh(new Vector2(Screen.Width, Screen.Height));
        Vector2 place = isHigh ? high : wide;
        float room = MathF.Min(1, ((RectTransform)Transform.Parent!).Size.X / WindowWidth);
        RectTransform own = Owner.RectTransform;
        own.Anchor = new Vector2(0.5f, 0.5f + (place.Y / WindowHeight));
        own.AnchoredPosition = new Vector2(place.X * room, 0);
        own.LocalScale = new Vector3((isHigh ? size * Growth : size) * room);
    }
}
