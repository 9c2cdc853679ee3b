using Quillotar;

namespace Mollips.StickerBook;

/// <summary>A place in the book. A new sticker pops into it, and then calls until somebody has looked at it.</summary>
public sealed class StickerUI : StickerBase
{
    const float pulseDuration = 1, spawnDuration = 0.4f;
    const float PageOpens = 0.4f, BetweenNewOnes = 0.1f;

    public required Image stickerHolder;
    public required SceneObject adLockImage;
    public Sprite? emptyStickerHolderSprite, activeStickerHolderSprite;
    public SoundItem? clickSound, newStickerSound;

    readonly Vector3 targetPulsateScale = new(1.05f, 1.05f, 1.05f), initialScale = new(1.5f, 1.5f, 1.5f);
    TweenHandle activePulsateTween = new(TweenHandle.None);

    /// <summary>It has still to be earned.</summary>
    public bool IsClosed => stickerObject is { state: StickerState.Empty, unlockRequirement: not UnlockRequirement.Ad };

    public bool IsOnLeftPage => Transform.LocalPosition.X < 0;

    public override void SetSticker(StickerParameterSO sticker)
    {
        base.SetSticker(sticker);
        if (IsForAd(sticker) && !AdServices.HasAds(AdLocation.KEYWORD_DRAG_ITEM)) sticker.state = StickerState.Collected;
        Redraw(sticker);
    }

    public void OnClick()
    {
        if (IsClosed || stickerObject is not { } sticker) return;
        SoundManager.Play(clickSound);
        if (sticker.state is StickerState.Waiting or StickerState.Viewed)
        {
            stickerBookPopUp.OnStickerHolderClick(sticker);
            StopPulse();
        }
        else if (IsForAd(sticker))
        {
            Adverts.Watch(AdLocation.KEYWORD_DRAG_ITEM, "unlock_a_sticker", () => Unlock(sticker));
        }
    }

    public void ShowSource() => stickerBookPopUp.ShowSource(stickerObject!);

    /// <summary>A sticker whose page was left while it popped in does so again the next time.</summary>
    protected override void OnDisabled() => StopPulse();

    static bool IsForAd(StickerParameterSO sticker) => sticker is { state: StickerState.Empty, unlockRequirement: UnlockRequirement.Ad };

    void Redraw(StickerParameterSO sticker)
    {
        StopPulse();
        adLockImage.SetActive(IsForAd(sticker));
        Fill(sticker.state is StickerState.Waiting or StickerState.Viewed ? sticker.sprite : null);
        if (sticker.state == StickerState.Waiting) Pulse();
        if (sticker.state != StickerState.Collected) return;

        // Once the page lies open, new stickers arrive one after the other.
        float wait = PageOpens + (stickerBookPopUp.stickerHolderList.IndexOf(this) * BetweenNewOnes);
        activePulsateTween = Tween.Scale(Transform, 1, wait).Then(() => PopIn(sticker));
    }

    void PopIn(StickerParameterSO sticker)
    {
        Fill(sticker.sprite);
        SoundManager.Play(newStickerSound);
        Transform.LocalScale = initialScale;
        activePulsateTween = Tween.Scale(Transform, 1, spawnDuration).Ease(Ease.BackOut).Then(() =>
        {
            Pulse();
            stickerBookPopUp.ChangeStickerState(sticker, StickerState.Waiting);
        });
    }

    void Fill(Sprite? picture)
    {
        stickerSlot.Owner.SetActive(picture is not null);
        stickerSlot.Sprite = picture;
        stickerHolder.Sprite = picture is null ? emptyStickerHolderSprite : activeStickerHolderSprite;
    }

    void Pulse()
    {
        StopPulse();
        activePulsateTween = Tween.Scale(Transform, targetPulsateScale, pulseDuration / 2).Ease(Ease.SineInOut).BackAndForth();
    }

    void StopPulse()
    {
        activePulsateTween.Cancel();
        activePulsateTween = new TweenHandle(TweenHandle.None);
        Transform.LocalScale = Vector3.One;
    }

    void Unlock(StickerParameterSO sticker)
    {
        stickerBookPopUp.ChangeStickerState(sticker, StickerState.Collected);

        // The page may have been turned meanwhile.
        if (Owner.IsActiveInHierarchy && stickerObject == sticker) Redraw(sticker);
    }
}
