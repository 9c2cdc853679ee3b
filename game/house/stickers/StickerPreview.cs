namespace Mollips.StickerBook;

/// <summary>Shows one sticker large over everything, until it is tapped.</summary>
public sealed class StickerPreview : Component
{
    const float DegreesPerSecond = 9;

    /// <summary>What slides in with the sticker on it.</summary>
    public required RectTransform rectTransform;

    /// <summary>Turn slowly behind the sticker.</summary>
    public required Transform rays;

    public required Image previewWindowBackground;

    /// <summary>Heights at which it shows and is out of sight.</summary>
    public float topPosition, bottomPosition = -900;

    public float startAlpha, endAlpha = 0.8f, moveDuration = 0.3f, fadeDuration = 0.25f;

    bool inMovement;

    public void Show()
    {
        if (inMovement) return;
        inMovement = true;
        Input.AnswerTap();
        Owner.SetActive(true);
        Place(startAlpha, bottomPosition);
        Tween.Alpha(previewWindowBackground, endAlpha, fadeDuration).Then(() => Move(topPosition).Then(() => inMovement = false));
    }

    public void Hide()
    {
        if (inMovement) return;
        inMovement = true;
        Input.AnswerTap();
        Move(bottomPosition).Then(() => Tween.Alpha(previewWindowBackground, startAlpha, fadeDuration).Then(() => Owner.SetActive(false)));
    }

    protected override void Update() => rays.LocalAngle -= DegreesPerSecond * Time.Delta;

    /// <summary>Also when the book closes below it.</summary>
    protected override void OnDisabled()
    {
        Tween.Cancel(rectTransform.Owner);
        Tween.Cancel(previewWindowBackground.Owner);
        inMovement = false;
        Owner.SetActive(false);
    }

    void Place(float alpha, float height)
    {
        previewWindowBackground.Colour = previewWindowBackground.Colour with { A = alpha };
        rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { Y = height };
    }

    TweenHandle Move(float height) =>
        Tween.MoveAnchored(rectTransform, rectTransform.AnchoredPosition with { Y = height }, moveDuration).Ease(Ease.SineInOut);
}
