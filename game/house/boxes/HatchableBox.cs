using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>A closed box in the house: a tap pays a token, which flies into its lock and opens it.</summary>
public abstract class HatchableBox : Component, IClickable, ICaller
{
    const float LockFall = 0.5f, ShineTime = 0.7f;

    /// <summary>It is this box's turn, whether or not the player can pay for it yet.</summary>
    public bool isSelected;

    /// <summary>The box itself, on an object of its own.</summary>
    public SpriteRenderer? spriteRenderer;

    /// <summary>Its bool "isActive" follows <see cref="isSelected"/>, "isNext" says that the player is led to it.</summary>
    public Animator? animator;

    public SpriteRenderer? lockGraphic;

    /// <summary>Where the token flies to.</summary>
    public Transform? starPosition;

    public SoundItem? boxUnlockedSound, starGoesIntoLockSound, refuseSound;

    readonly Vector3 starScaleOverride = new(2, 2, 1);

    /// <summary>Where a shine begins and ends: both outside the picture.</summary>
    readonly Vector2 shineSize = new(-0.4f, 0.4f);

    readonly TapTracker tap = new();
    Effect? buyableParticles;
    Material? shining;
    float randomTime;
    bool isOpen, isCalling;

    public delegate void OnBoxStateChangeEvent(bool active);

    public delegate void OnBoxVisibleEvent(bool visible);

    public event OnBoxStateChangeEvent? OnBoxStateChange;

    public event OnBoxVisibleEvent? OnBoxVisible;

    /// <summary>It can be opened now.</summary>
    public bool isActive
    {
        get => isOpen;
        set => SetBoxState(value);
    }

    public ItemHint? itemHint { get => field.Living(); private set; }

    protected virtual float GlitterRadius => 3.5f;

    protected Vector3 StarPlace => (starPosition ?? Transform).Position;

    public bool IsVisible() => spriteRenderer is { IsVisible: true };

    public Transform? GetStarPosition() => starPosition;

    public virtual void SetBoxState(bool active)
    {
        isOpen = active;
        animator?.Set("isActive", isSelected);
        if (isSelected && itemHint is null) itemHint = HintManager.Instance?.ShowItemHint(StarPlace, this, static answer => answer(true));
        else if (!isSelected) RemoveHint();
        Glitter();
        OnBoxStateChange?.Invoke(active);
    }

    public void CallPlayer(bool isTurn)
    {
        isCalling = isTurn;
        animator?.Set("isNext", isTurn);
        itemHint?.CallPlayer(isTurn);
        Glitter();
    }

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickCanceled(Vector3 touchPos) { }

    public virtual void OnClickEnd(Vector3 touchPos)
    {
        if (!tap.IsTap || this.IsMarked()) return;
        if (ItemManager.Instance is not { isOpeningItem: false } items || HatchingUI.Instance is { IsLit: true }) return;
        if (StoryTimeManager.Instance is { isStoryTimePlaying: true } or { isStoryTimeStarting: true }) return;
        if (!isActive && !isSelected)
        {
            Refuse();
            return;
        }

        HouseController house = HouseController.Instance!;
        CurrencyItem token = house.rewardCurrency;
        if (CurrencyManager.Instance!.GetCurrencyAmount(token.name) <= 0)
        {
            if (TutorialManager.Instance is { tutorialStage: > TutorialStageProgress.HatchFirstEgg }) OpenPurchasePopUp();
            else Refuse();
            return;
        }

        TutorialManager.Instance?.HideClickItemHatchHint();
        items.isOpeningItem = true;
        buyableParticles?.Stop();
        TouchControls.Instance?.EnableTouches(false);
        if (CanvasReferences.Instance?.graphicRaycaster is { } buttons) buttons.Enabled = false;
        JumperDropTracker.TrackJumperDropEventOnce(house.purchasedItemEventSO);
        if (HouseUI.Instance is not { } hud)
        {
            Unlock();
        }
        else
        {
            void Land() => SoundManager.Play(starGoesIntoLockSound);
            hud.VisualItemMove(token.Sprite, hud.GetCurrencyPos(), StarPlace, starScaleOverride, Unlock, Land, spin: true);
        }

        // From here on the token is spent; a game that ends before the box is open gives it back.
        void Unlock() => RemoveLock(LockFall, () =>
        {
            CurrencyManager.Instance!.SetLostCurrencyString(token.name + ";");
            CurrencyManager.Instance.ChangeCurrency(token.name, -1, countCollected: false);
            OpenHatching();
        });
    }

    public virtual int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    protected abstract void OpenHatching();

    protected virtual void OpenPurchasePopUp() { }

    protected override void Wake()
    {
        spriteRenderer ??= Owner.GetInChildren<SpriteRenderer>(includeInactive: true);
        if (spriteRenderer is { } picture) picture.Owner.Add(new Sight { Seen = isSeen => OnBoxVisible?.Invoke(isSeen) });
    }

    protected override void Update()
    {
        if (!isActive || !isCalling) return;
        randomTime -= Time.Delta;
        if (randomTime > 0) return;
        randomTime = Chance.Range(5, 20);
        Shine();
    }

    protected override void OnDestroyed() => RemoveHint();

    /// <summary>A box hangs below its origin. Taps and feet meet it as it is drawn.</summary>
    protected void PlaceSprite()
    {
        const float HalfDepth = 0.4f;
        if (spriteRenderer?.Sprite is not { } sprite) return;
        spriteRenderer.Transform.LocalPosition = new Vector3(0, -sprite.Rect.Max.Y, 0);
        float width = sprite.Size.X * 0.9f, side = width / 2 * Transform.LocalScale.X;
        if (Get<BoxCollider>() is { } collider)
        {
            collider.Size = new Vector3(width, sprite.Size.Y, 2 * HalfDepth);
            collider.Centre = new Vector3(0, sprite.Size.Y / -2, 0);
        }

        Owner.Add(new WalkObstacle
        {
            Outline = [new(-side, -HalfDepth), new(side, -HalfDepth), new(side, HalfDepth), new(-side, HalfDepth)],
        });
    }

    /// <summary>The lock springs open, falls and is gone.</summary>
    void RemoveLock(float animTime, Action? OnComplete)
    {
        SoundManager.Play(boxUnlockedSound);
        if (lockGraphic is not { } falling)
        {
            OnComplete?.Invoke();
            return;
        }

        Tween.MoveLocalY(falling.Transform, falling.Transform.LocalPosition.Y - 1, animTime);
        Tween.Alpha(falling, 0, animTime).Then(() => OnComplete?.Invoke());
    }

    /// <summary>Lets a light run over the box. Only then it needs a material of its own.</summary>
    void Shine()
    {
        if (spriteRenderer is not { } picture) return;
        shining ??= new Material(HouseShaders.BoxShine);
        shining.SetFloat("_ShinePos", shineSize.X);
        picture.SharedMaterial = shining;
        Tween.Value(picture, shineSize.X, shineSize.Y, ShineTime, to => shining.SetFloat("_ShinePos", to))
            .Then(() => picture.SharedMaterial = Material.Standard);
    }

    /// <summary>Something knocks in it, but it is not its turn: the hand shows at once what is.</summary>
    void Refuse()
    {
        SoundManager.Play(refuseSound);
        animator?.SetTrigger("refuse");
        if (HouseController.Instance?.minigameDoors.Find(static door => door.IsNextOnFirstDays) is { } door)
        {
            TutorialManager.Instance?.ShowMinigameHint(door.Transform);
        }

        ActionHintManager.Instance?.GetActiveHint()?.Hurry();
    }

    /// <summary>Forgets it at once: a new one may come in this very frame, in which the old one still counts as there.</summary>
    void RemoveHint()
    {
        itemHint?.DestroyHint();
        itemHint = null;
    }

    void Glitter()
    {
        bool isThere = spriteRenderer is { Owner.IsActive: true };
        if (isThere && isActive && isCalling)
        {
            buyableParticles ??= HintManager.Instance?.MakeGlitter(Owner, new Vector3(0, 0, -0.25f), GlitterRadius);
            buyableParticles?.Play();
        }
        else
        {
            buyableParticles?.Stop();
        }
    }

    /// <summary>Stands beside the picture, as only that object hears when it comes into view.</summary>
    sealed class Sight : Component
    {
        public required Action<bool> Seen { get; init; }

        protected override void OnVisible() => Seen(true);

        protected override void OnInvisible() => Seen(false);
    }
}
