namespace Mollips;

/// <summary>The sign of a story that can be played: it breathes, and glitters when it calls the player, who has what the story costs.</summary>
public class StorytimeHint : PressableHint, IClickable, ICaller
{
    const float GrowingTime = 0.35f;

    /// <summary>The visible part.</summary>
    public Transform? child;

    public BoxCollider? boxCollider;

    /// <summary>Where the token flies to.</summary>
    public Transform? starPosition;

    public SpriteRenderer? lockGraphic;
    public DrawingSocket? drawingSocket;
    public Vector3 animationSize = new(1.05f, 0.95f, 1), colliderSize = Vector3.One;

    /// <summary>One way of the breath.</summary>
    float animationTime = 1;

    TweenHandle pulse;
    Effect? buyableParticles;
    bool enoughCurrency, isCalling;

    public string StKey { get; set; } = "";

    /// <summary>The player has what the story costs.</summary>
    public bool IsBuyable => enoughCurrency && IsShown;

    public void Init(Action<Action<bool>>? onInteraction, string stKey)
    {
        StKey = stKey;
        animationTime *= Chance.Range(0.9f, 1.1f);
        child?.LocalScale = Vector3.Zero;
        CurrencyManager.OnCurrencyUpdated += OnCurrencyUpdated;
        AnimalManager.OnAnimalStateChanged += OnAnimalStateChanged;
        HouseDrawingsController.OnFrameChanged += EvaluatePrice;
        Init(onInteraction);
    }

    public Vector3 GetStarPosition() => (starPosition ?? Transform).Position;

    /// <summary>The lock falls and is gone.</summary>
    public void RemoveLock(float animTime, Action? onComplete)
    {
        if (lockGraphic is not { } falling)
        {
            onComplete?.Invoke();
            return;
        }

        Tween.MoveLocalY(falling.Transform, falling.Transform.LocalPosition.Y - 1, animTime);
        Tween.Alpha(falling, 0, animTime).Then(() => onComplete?.Invoke());
    }

    /// <summary>It is being opened: no second press.</summary>
    public void DisableCollider() => boxCollider?.Size = Vector3.Zero;

    /// <summary>It shrinks away while the book springs up in its place.</summary>
    public void GiveWay()
    {
        const float ShrinkingTime = 0.12f;
        pulse.Cancel();
        if (child is null) Hide();
        else pulse = Tween.Scale(child, 0, ShrinkingTime).Then(Hide);
    }

    public override void Show()
    {
        base.Show();
        if (!IsShown || child is null) return;
        child.Owner.SetActive(true);
        boxCollider?.Size = colliderSize;
        if (!pulse.IsRunning)
        {
            child.LocalScale = Vector3.Zero;
            pulse = Tween.Scale(child, Vector3.One, GrowingTime).Ease(Ease.BackOut)
                .Then(() => pulse = Tween.Scale(child, animationSize, animationTime).BackAndForth());
        }

        EvaluatePrice();
    }

    public override void Hide()
    {
        base.Hide();
        pulse.Cancel();
        boxCollider?.Size = Vector3.Zero;
        child?.LocalScale = Vector3.Zero;
        child?.Owner.SetActive(false);
        ShowBuyable(false);
    }

    public override float GetHintSize() => 1.04f;

    /// <summary>It stays while its story is on the way, and goes when the story is no longer offered.</summary>
    public override void OnHintPress()
    {
        if (!IsDragging) onInteraction?.Invoke(Answer);
    }

    public void CallPlayer(bool isTurn)
    {
        isCalling = isTurn;
        Glitter();
    }

    public void OnClickStart(Vector3 touchPos) { }

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos) => OnHintPress();

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    /// <summary>It is large: letters, stars and whoever wants to grow can be touched through it.</summary>
    public int GetPriority() => 50;

    protected void Answer(bool success)
    {
        if (!success) Show();
    }

    protected override void OnDestroyed()
    {
        pulse.Cancel();
        CurrencyManager.OnCurrencyUpdated -= OnCurrencyUpdated;
        AnimalManager.OnAnimalStateChanged -= OnAnimalStateChanged;
        HouseDrawingsController.OnFrameChanged -= EvaluatePrice;
    }

    void OnCurrencyUpdated(string currency, int amount) => EvaluatePrice();

    void OnAnimalStateChanged(string animalKey, AnimalManager.AnimalStage stage) => EvaluatePrice();

    void EvaluatePrice()
    {
        StoryTimeScriptableObject? story = StoryTimeManager.Instance?.Manager.GetStoryTime(StKey);
        enoughCurrency = story is null || (StoryGifts.CanGive(story) && Array.TrueForAll(story.price, static part =>
            part.type != StoryTimePriceRequirementType.Currency || (new StoryTimePrice(part.value) is var cost
                && CurrencyManager.Instance?.GetCurrencyAmount(cost.currency.name) >= cost.amount)));
        drawingSocket?.Refresh(story);
        ShowBuyable(IsBuyable);
        if (enoughCurrency) StoryTimeManager.Instance?.AddStoryTimeToPreloader(StKey, LoadPriority.Low);
    }

    void ShowBuyable(bool show)
    {
        if (show) TutorialManager.Instance?.ShowClickStoryHint(Transform);
        else TutorialManager.Instance?.HideClickStoryHint(Transform);
        Glitter();
    }

    void Glitter()
    {
        if (isCalling && IsBuyable) (buyableParticles ??= HintManager.Instance?.MakeGlitter(Owner, new Vector3(0, 0.8f, -0.1f)))?.Play();
        else buyableParticles?.Stop();
    }
}
