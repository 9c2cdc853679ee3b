namespace Mollips.StickerBook;

/// <summary>The leaf between two pages: it swings over the middle of the book, and behind it the stickers change.</summary>
public sealed class PageLeaf : Component
{
    const float Half = 0.16f;

    /// <summary>Empty halves of the book, which hang on its middle.</summary>
    public required RectTransform left, right;

    public SoundItem? turnSound;

    Action<bool>? show;
    bool isLandingLeft;

    /// <param name="pages">How many to go on; below 0 back, and 0 shows the page without any turning.</param>
    /// <param name="show">Shows the stickers of the left half, told true, or of the right one.</param>
    public void Turn(int pages, Action<bool> show)
    {
        Land();
        if (pages == 0)
        {
            show(true);
            show(false);
            return;
        }

        this.show = show;
        isLandingLeft = pages > 0;
        SoundManager.Play(turnSound);
        (RectTransform from, RectTransform to) = isLandingLeft ? (right, left) : (left, right);
        show(!isLandingLeft);
        Lay(from, 1);
        Tween.Scale(from, new Vector3(0, 1, 1), Half).Ease(Ease.SineIn).Then(() =>
        {
            from.Owner.SetActive(false);
            Lay(to, 0);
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
        Action<bool>? landed = show;
        show = null;
        landed?.Invoke(isLandingLeft);
    }
}
