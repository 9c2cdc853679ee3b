using Mollips.StickerBook;

namespace Mollips;

/// <summary>Dims what lies behind a window, which so lifts off. Bubbles belong to the house, and other windows cover all of it.</summary>
public sealed class WindowVeil : Component
{
    const float Dusk = 0.35f, FadeTime = 0.2f;

    public required Image image;

    /// <summary>A window lies over the house, which takes no touches.</summary>
    public static bool IsNeeded => UIManager.Instance?.GetActiveWindow()
        is SettingsPopUpUI or PetsCollectionUI or MinigamePopUpUI or StickerBookPopUp or EggSkipUI or HouseWatchAdUI or NoNetworkUI or CreditsUI;

    /// <summary>Windows that are added after it lie above it.</summary>
    public static void Add(SceneObject windows)
    {
        SceneObject veil = Controls.Element("veil", windows, Vector2.Zero);
        veil.RectTransform.Stretch();
        Image image = veil.Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse("#3A2148") with { A = 0 }, TakesPointer = false, Enabled = false });
        veil.Add(new WindowVeil { image = image });
    }

    protected override void Update()
    {
        bool isNeeded = IsNeeded;
        float alpha = image.Colour.A, step = Dusk * Time.Delta / FadeTime;
        if (alpha == (isNeeded ? Dusk : 0)) return;
        alpha = isNeeded ? MathF.Min(alpha + step, Dusk) : MathF.Max(alpha - step, 0);
        image.Colour = image.Colour with { A = alpha };
        image.Enabled = alpha > 0;
    }
}
