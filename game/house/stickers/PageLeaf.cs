namespace Mollips.StickerBook;

/// <summary>The leaf between two pages: it swings over the middle of the book, and behind it the stickers change.</summary>
public sealed class PageLeaf : Component
{
    const float Half = 0.16f;

    /// <summary>Halves of the book, which hang on its middle.</summary>
    public required RectTransform left, right;

    /// <summary>The places for stickers on both of them.</summary>
    public required List<StickerUI> holders;

    public SoundItem? turnSound;

    Action? land;

    /// <param name="before">The page that lies open; the same as <paramref name="page"/> for no turning.</param>
    /// <param name="show">Puts the stickers of a page into those places that are on its left half, told true, or on its right one.</param>
    public void Turn(int before, int page, List<StickerUI> lying, Action<int, List<StickerUI>, bool> show)
    {
        Land();
        if (before == page)
        {
            show(page, lying, true);
            show(page, lying, false);
            return;
        }

        bool isLandingLeft = page > before;
        land = () => show(page, lying, isLandingLeft);
        SoundManager.Play(turnSound);
        (RectTransform from, RectTransform to) = isLandingLeft ? (right, left) : (left, right);
        Lay(from, 1);
        show(before, holders, !isLandingLeft);
        show(page, lying, !isLandingLeft);
        Tween.Scale(from, new Vector3(0, 1, 1), Half).Ease(Ease.SineIn).Then(() =>
        {
            from.Owner.SetActive(false);
            Lay(to, 0);
            show(page, holders, isLandingLeft);
            Tween.Scale(to, 1, Half).Ease(Ease.SineOut).Then(Land);
        });
    }

    protected override void OnDisabled() => Land();

    static void Lay(RectTransform half, float width)
    {
        half.Owner.SetActive(true);
        half.LocalScale = new Vector3(width, 1, 1);
    }

    /// <summary>Also when the next leaf is turned before this one lies.</summary>
    void Land()
    {
        Tween.Cancel(left.Owner);
        Tween.Cancel(right.Owner);
        left.Owner.SetActive(false);
        right.Owner.SetActive(false);
        Action? landed = land;
        land = null;
        landed?.Invoke();
    }
}
