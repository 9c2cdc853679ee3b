using Quillotar;

namespace Mollips.ConstructorMinigame;

/// <summary>A level on the map: a button until it is won, then the toy that came of it.</summary>
public sealed class MapLevel : Component, IPointerPress, IPointerClick
{
    /// <summary>The level's id.</summary>
    public required int levelIndex;

    public required LevelData levelData;
    public required Image buttonImage;

    /// <summary>What will be built, on the button: faint as long as that is closed.</summary>
    public required Image plan;

    /// <summary>They show that the level is won.</summary>
    public required Image[] completedImages;

    /// <summary>Bobs over a level that an advert opens.</summary>
    public Image? adLockImage;

    /// <summary>The faces of the button.</summary>
    public required Sprite? openFace, lockedFace;

    public SoundItem? clickSound, refuseSound;

    readonly Colour levelLockedColor = Colour.White;
    bool initialized;
    Vector3 defaultLocalButtonScale;
    TweenHandle idleTweenDescr;

    public int LevelIndex => levelIndex;

    /// <summary>Where there are adverts, one opens it.</summary>
    public bool IsSpecial { get; init; }

    /// <summary>It opens when an advert has been watched, and only then.</summary>
    public bool AdLocked => IsSpecial && AdServices.HasAds(AdLocation.KEYWORD_DRAG_ITEM);

    public LevelState GetState() => levelData.levelState;

    /// <param name="animate">Makes no difference.</param>
    public void SetState(LevelState newState, bool animate)
    {
        if (initialized && (newState == LevelState.Locked || newState == GetState())) return;
        initialized = true;
        levelData.levelState = newState;
        bool isCompleted = newState == LevelState.Completed, isLocked = newState == LevelState.Locked;
        Tween.Cancel(Owner);
        Transform.LocalScale = Vector3.One;
        bool waits = isLocked && !AdLocked;
        buttonImage.Sprite = waits ? lockedFace : openFace;
        if (!isCompleted) buttonImage.Colour = waits ? levelLockedColor : Colour.White;
        plan.Colour = Colour.White with { A = waits ? 0.6f : 1 };
        SetButtonImageComplete(!isCompleted);
        SetCompletedImagesActive(isCompleted);
        SetAdLockImageActive(isLocked && AdLocked, animate: isLocked && AdLocked);
        if (isCompleted) AnimateCompletedImages();
        else if (!isLocked) idleTweenDescr = Breathe(Transform, 1.15f, 1.25f);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        idleTweenDescr.Pause(true);
        if (GetState() != LevelState.Locked) ScaleFace(0.4f, 0.1f);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (GetState() == LevelState.Locked) idleTweenDescr.Pause(false);
        else ScaleFace(1, 0.15f).Then(() => idleTweenDescr.Pause(false));
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (GameManager.IsScreenChanging) return;
        if (GetState() != LevelState.Locked)
        {
            SoundManager.Play(clickSound);
            Play();
        }
        else if (AdLocked)
        {
            Adverts.Watch(AdLocation.KEYWORD_DRAG_ITEM, name: null, Unlock);
        }
        else
        {
            SoundManager.Play(refuseSound);
        }
    }

    protected override void Wake() => defaultLocalButtonScale = buttonImage.Transform.LocalScale;

    static TweenHandle Breathe(Transform thing, float size, float seconds) =>
        Tween.Scale(thing, thing.LocalScale * size, seconds).Ease(Ease.QuadraticInOut).BackAndForth();

    void SetButtonImageComplete(bool active) => buttonImage.Owner.SetActive(active);

    void SetCompletedImagesActive(bool active)
    {
        foreach (Image image in completedImages) image.Owner.SetActive(active);
    }

    void SetAdLockImageActive(bool active, bool animate)
    {
        const float Height = 50, Seconds = 1.25f;
        if (adLockImage is null) return;
        adLockImage.Owner.SetActive(active);
        if (!animate) return;
        Transform sign = adLockImage.Transform;
        idleTweenDescr = Tween.MoveLocalY(sign, sign.LocalPosition.Y + Height, Seconds).Ease(Ease.QuadraticInOut).BackAndForth();
    }

    void AnimateCompletedImages()
    {
        foreach (Image image in completedImages) idleTweenDescr = Breathe(image.Transform, 1.05f, 2);
    }

    TweenHandle ScaleFace(float share, float seconds) =>
        Tween.Scale(buttonImage.Transform, defaultLocalButtonScale * share, seconds).Ease(Ease.QuadraticIn);

    void Play() => LevelMapManager.Instance!.LoadLevel(levelData, OnLevelCompleteCallback);

    void Unlock()
    {
        SetState(LevelState.Available, animate: true);
        LevelMapManager.Instance!.WriteSaveData();
        Play();
    }

    void OnLevelCompleteCallback(bool success)
    {
        if (!success) return;
        if (GetState() != LevelState.Completed) LevelMapManager.Instance!.TrackLevelCompleteEvent(this);
        SetState(LevelState.Completed, animate: true);
    }
}
