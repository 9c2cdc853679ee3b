using Quillotar;

namespace Mollips;

/// <summary>Currency that lies in the house. A tap collects it; some do not wait for one.</summary>
public sealed class CollectibleReward : Component, IClickable, ICollectable
{
    const string COLLECTED_CURRENCY_SAVEDATA_KEY = "Collected Reward";

    /// <summary>Seconds that an expiring one waits.</summary>
    const float timeToAutomaticPickup = 15;

    /// <summary>Many that drop together make one sound.</summary>
    const double DROP_SOUND_TIMEOUT = 0.3;

    static double lastDropSoundTime;

    /// <summary>The burst with which it goes.</summary>
    public required Template particle;

    /// <summary>An object with a <see cref="ShadowController"/>.</summary>
    public Template? shadowPrefab;

    public SoundItem? clickSound, spawnSound;
    public required SpriteRenderer spriteRenderer, spriteBorderRenderer;
    public CollectibleData data = new();

    readonly TapTracker tap = new();
    Body rb = null!;
    Vector3 scale = Vector3.One, dropForce;
    float currentPickUpTime;
    bool countTime;
    Routine? hintWait;
    Vector3? slidesTo;

    /// <summary>The player sees it fly to the star bar: no story plays, and no window or spotlight covers the house.</summary>
    static bool IsHouseWatched =>
        !StoryTimeManager.IsPlaying && UIManager.Instance?.GetActiveWindow() is null;

    /// <summary>Where it lies, or will lie in a moment.</summary>
    public Vector3 Place => slidesTo ?? Transform.Position;

    /// <summary>A new one, where it has been put.</summary>
    public void Init(string currencyName, int amount, bool startInvisible, Vector3 dropForce, bool showHintIfNotPickedUp, string id,
        bool expires, bool dropAnimated)
    {
        data = new CollectibleData
        {
            type = CollectibleType.Currency,
            amount = amount,
            showHintIfNotPickedUp = showHintIfNotPickedUp,
            expires = expires,
            dropAnimated = dropAnimated,
            position = Transform.Position,
            id = id,
        };
        scale = Transform.LocalScale;
        this.dropForce = dropForce;
        SetCurrency(currencyName);
        HouseManager.Instance?.AddCollectable(this);
        if (startInvisible) Transform.LocalScale = Vector3.Zero;
        HouseManager.Instance?.SaveCollectableItems();
        StartPulsating();
    }

    /// <summary>One from the last visit.</summary>
    public void Init(CollectibleData data)
    {
        this.data = data;
        SetCurrency(data.key);
        Transform.Position = data.position;
        Drop(save: false);
        CheckForPlayableHint();
        StartPulsating();
    }

    /// <summary>It grows to its size, if it could not be seen yet, and falls.</summary>
    public void StartDropAnimation()
    {
        // Sunk into the floor it would be thrown out.
        const float HalfHeight = 0.4f;
        Vector3 place = Transform.Position;
        Transform.Position = place with { Y = MathF.Max(place.Y, Floor.HeightAt(place.Z) + HalfHeight) };
        if (Transform.LocalScale.LengthSquared() < 1e-10f) Tween.Scale(Transform, scale, 0.1f).Then(() => Drop(save: true));
        else Drop(save: true);
    }

    public void CollectReward()
    {
        if (this.IsMarked()) return;
        SoundManager.Play(clickSound);
        Effect burst = particle.Copy(Transform.Position).Get<Effect>()!;
        burst.Picture = spriteRenderer.Sprite;
        burst.Owner.Destroy(burst.Duration + 0.5f);
        TutorialManager.Instance?.HideCollectableHint();
        if (data.key == HouseController.Instance?.rewardStarCurrency.name)
        {
            CurrencyManager.Instance?.AddCoins(data.amount, Transform.Position);
        }
        else
        {
            CurrencyManager.Instance?.ChangeCurrency(data.key, data.amount, countCollected: false);
        }

        HouseManager.Instance?.RemoveCollectable(this, tryUpdate: false);
        Owner.Destroy();
        HouseManager.Instance?.SaveCollectableItems();
        AnalyticsWrapper.TrackEventOnce(COLLECTED_CURRENCY_SAVEDATA_KEY, COLLECTED_CURRENCY_SAVEDATA_KEY);
    }

    /// <summary>Points the player at it after a while, if it is one of those.</summary>
    public void CheckForPlayableHint()
    {
        if (data.showHintIfNotPickedUp && hintWait is not { IsRunning: true }) hintWait = Run(ShowHint());

        IEnumerator<Wait> ShowHint()
        {
            yield return Wait.Seconds(TutorialManager.currencyHintTimeOut);
            TutorialManager.Instance?.ShowCollectableHint(this);
        }
    }

    public void HidePulsating(bool hide) => spriteBorderRenderer.Owner.SetActive(!hide);

    public void StartFadeInAnimation(float animationTime)
    {
        SetMaterialAlpha(0);
        Tween.Alpha(spriteRenderer, 1, animationTime);
    }

    public void StartSlideInAnimation(Vector3 positionToSlideInFrom, float animationTime)
    {
        Vector3 place = Transform.Position;
        Transform.Position = positionToSlideInFrom;
        Slide(place, animationTime);
    }

    public CollectibleData GetData() => data;

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap) CollectReward();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public int GetPriority() => 48;

    public Transform GetTransform() => Transform;

    protected override void Wake()
    {
        rb = Get<Body>()!;
        rb.IsKinematic = true;
        rb.UsesGravity = false;
        if (Get<DepthScaler>() is { } scaler) scaler.Enabled = false;
    }

    protected override void Update()
    {
        // It would draw the eye from a story.
        HidePulsating(StoryTimeManager.IsPlaying);
        if (!data.expires || !countTime) return;
        currentPickUpTime += Time.Delta;
        if (currentPickUpTime < timeToAutomaticPickup || !IsHouseWatched) return;
        countTime = false;
        CollectReward();
    }

    /// <summary>Come to rest, it rolls aside if something else lies there.</summary>
    protected override void OnCollisionStay(Collision hit)
    {
        const float Still = 0.1f, Rolling = 0.4f;
        if (hit.Tag != "Floor" || rb.IsKinematic || rb.Velocity.LengthSquared() > Still * Still) return;
        rb.IsKinematic = true;
        rb.UsesGravity = false;
        rb.Velocity = Vector3.Zero;
        Slide(Get<Landing>()!.FindPlace(), Rolling);
    }

    void Slide(Vector3 to, float seconds)
    {
        slidesTo = to;
        Tween.Move(Transform, to, seconds).Then(() => slidesTo = null);
    }

    void Drop(bool save)
    {
        if (data.dropAnimated)
        {
            if (Get<DepthScaler>() is { } scaler) scaler.Enabled = true;
            rb.IsKinematic = false;
            rb.UsesGravity = true;
            rb.Velocity += dropForce;
            shadowPrefab?.Copy().Get<ShadowController>()!.Init(Transform, Name);
        }

        data.position = Transform.Position;
        if (SavedData.total_play_time - lastDropSoundTime is >= DROP_SOUND_TIMEOUT or < 0)
        {
            SoundManager.Play(Transform, spawnSound);
            lastDropSoundTime = SavedData.total_play_time;
        }

        if (save) HouseManager.Instance?.SaveCollectableItems();
        currentPickUpTime = 0;
        countTime = true;
    }

    void SetCurrency(string currencyName)
    {
        data.key = currencyName;
        CurrencyData? looks = CurrencyManager.Instance?.Data.GetValue(currencyName);
        spriteRenderer.Sprite = looks?.sprite;
        spriteBorderRenderer.Sprite = looks?.spriteBorder;
    }

    void StartPulsating() =>
        Tween.Colour(spriteBorderRenderer, Colour.White with { A = 0 }, 0.9f).Ease(Ease.SineInOut).BackAndForth();

    void SetMaterialAlpha(float value) => spriteRenderer.Colour = spriteRenderer.Colour with { A = value };
}
