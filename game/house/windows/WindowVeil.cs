using Mollips.StickerBook;

namespace Mollips;

/// <summary>Dims the house behind a window, which so lifts off. Bubbles belong to the house, and other windows cover all of it.</summary>
public sealed class WindowVeil : Component
{
    const float Dusk = 0.35f, FadeTime = 0.2f;

    public required Image image;

    protected override void Update()
    {
        bool isNeeded = UIManager.Instance?.GetActiveWindow()
            is SettingsPopUpUI or PetsCollectionUI or MinigamePopUpUI or StickerBookPopUp or EggSkipUI or HouseWatchAdUI;
        float alpha = image.Colour.A, step = Dusk * Time.Delta / FadeTime;
        if (alpha == (isNeeded ? Dusk : 0)) return;
        alpha = isNeeded ? MathF.Min(alpha + step, Dusk) : MathF.Max(alpha - step, 0);
        image.Colour = image.Colour with { A = alpha };
        image.Enabled = alpha > 0;
    }
}
