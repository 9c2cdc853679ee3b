namespace Mollips.PetsRacing;

/// <summary>A creature in the race: it stands on a platform, runs to its front end, and leaps on to the next one.</summary>
public abstract partial class Mollip : Component
{
    /// <summary>How much room it takes in a queue, in the world.</summary>
    public const float Width = 1.1f;

    const float RunAnimationSpeed = 2;

    /// <summary>The one it stands on, or stood on before it fell.</summary>
    public Platform? currentPlatform;

    /// <summary>Set while it walks over the bridge, or runs to the podium.</summary>
    public StartLine? startLine;

    public FinishPodium? finishPodium;
    public string animalKey = "";

    /// <summary>Half of its units a second.</summary>
    public float runSpeed = 0.2f;

    public required MollipAnimations animationsController;
    public required Shadow Shadow;
    public required SceneObject LifeVestGO;

    /// <summary>Its picture on the way to the finish.</summary>
    public SceneObject? HandleImageGO;

    public required SoundItem FailSound, jumpSound, fallInWaterReactionSFX;

    /// <summary>False on the bridge and beside the river.</summary>
    public bool canJump = true;

    /// <summary>It has fallen, lost or finished.</summary>
    public bool gameEnded;

    protected GameManager gameManager = null!;
    protected LevelGenerator levelGenerator = null!;

    SkeletonRenderer figure = null!;
    Vector3 endPosition, size;
    bool atTheEnd;

    /// <summary>How far along the river it is. It stays where it was at the finish.</summary>
    public float progression { get; private set; }

    public bool didFinish { get; private set; }

    /// <summary>0 for the first.</summary>
    public int finishedPlace { get; private set; }

    protected bool IsInView => figure.IsVisible;

    /// <summary>How much nearer than its platform it stands: nobody hides the player.</summary>
    float Nearer => this is PlayerMollip ? -0.6f : -0.5f;

    /// <summary>It stands on a platform, and goes where that goes.</summary>
    protected bool IsAboard => currentPlatform != null && Transform.Parent == currentPlatform.Transform;

    public float GetProgressionNormalized() => Math.Clamp(progression / levelGenerator.levelLength, 0, 1);

    public bool IsAtTheEndOfPlatform() => atTheEnd;

    public void SetSkin(string skin)
    {
        if (figure.Skeleton.Data.FindSkin(skin) is { } known) figure.Skeleton.Skin = known;
    }

    /// <summary>All that belongs to it is drawn at this order.</summary>
    public void SetLayer(int order)
    {
        foreach (Renderer part in parts) part.SortingOrder = order;
    }

    public void SetHandleSprite()
    {
        if (HandleImageGO?.Get<Image>() is not { } image) return;
        if (AnimalManager.Instance!.Data.GetValue(animalKey).animalSprite is not { } portrait) return;
        image.Sprite = portrait;
        image.SetNativeSize();

        // It stands on its feet, however tall it is.
        image.RectTransform.Pivot = -portrait.Rect.Min / portrait.Size;
    }

    public void EnableProgressHandle(bool enable) => HandleImageGO?.Transform.Parent?.Owner.SetActive(enable);

    /// <summary>Puts it on a platform, at once or by a leap. Nobody lands beyond the place where the queue has room.</summary>
    public void AttachToPlatform(Platform platform, Vector2 localPos, bool instant, JumpDirection direction)
    {
        if (currentPlatform != null) currentPlatform.OnMollipAttached(false, this);
        OnJumpOnPlatform(currentPlatform, platform);
        currentPlatform = platform;
        platform.OnMollipAttached(true, this);
        Transform.SetParent(platform.Transform);
        SetLayer(platform.GetLayer());
        Vector3 target = new(Math.Clamp(localPos.X, -platform.GetWalkableExtents().X, endPosition.X), localPos.Y, Nearer);
        if (!instant)
        {
            LeapTo(target, direction);
            return;
        }

        isJumping = false;
        Transform.LocalPosition = target;
    }

    /// <summary>It still knows the platform that it has left.</summary>
    public void RemoveFromPlatform()
    {
        animationsController.SetWalkSpeed(0, 0);
        if (currentPlatform != null) currentPlatform.OnMollipAttached(false, this);
        Transform.SetParent(null);
        SetLayer(0);
    }

    public void SetAtTheEnd(bool end)
    {
        atTheEnd = end;
        UpdateEndPosition();
    }

    /// <summary>It has come to the finish. Whoever is falling may still be lucky.</summary>
    public void FinishLevel()
    {
        if (didFinish) return;
        crossedTheLine = true;
        jumpingToWater &= !gameManager.debugWin;
        if (jumpingToWater || gameManager.GetPodium() is not { } podium) return;
        didFinish = atTheEnd = true;
        isJumping = false;
        animationsController.SetWalkSpeed(0, 0);
        animationsController.LookAt(Vector3.Zero);
        animationsController.SetEmotion(Emotion.Empty);
        Shadow.ShowShadow(false);
        finishedPlace = podium.currentPlace;
        podium.OnFinish(this);
        OnMollipWin();
    }

    protected override void Wake()
    {
        gameManager = GameManager.Instance!;
        levelGenerator = LevelGenerator.Instance!;
        figure = Get<SkeletonRenderer>()!;
        size = Transform.LocalScale;
        Owner.GetAllInChildren(parts, includeInactive: true);
        LifeVestGO.SetActive(false);
        Shadow.ShowShadow(false);
    }

    protected override void Update()
    {
        // In every frame and not in steps: the camera follows, and would make the whole picture tremble.
        if (!gameManager.gamePaused && (jumpingToWater || (IsAboard && !didFinish && !gameEnded))) Move(Time.Delta);
        if (!didFinish) progression = MathF.Max(0, Transform.Position.X);
    }

    /// <summary>Called before it is taken from one platform to another.</summary>
    protected virtual void OnJumpOnPlatform(Platform? oldPlatform, Platform newPlatform) { }

    protected virtual void OnMollipLose() { }

    protected virtual void OnMollipWin() => gameEnded = true;

    void EnableLifeVest(bool enable)
    {
        LifeVestGO.SetActive(enable);
        if (!enable) return;

        // It pops up and then rocks.
        Transform vest = LifeVestGO.Transform;
        Vector3 full = new(1 / CreatureParts.AdultSize);
        vest.LocalScale = Vector3.Zero;
        Tween.Scale(vest, full, 0.25f).Ease(Ease.BackOut);
    }

    void UpdateEndPosition()
    {
        if (currentPlatform is not { } platform) return;
        endPosition = new Vector3(platform.GetStop(platform.AttachedIndex(this)), platform.offset, Nearer);
    }

    void Move(float seconds)
    {
        if (isJumping) Fly(seconds);
        else RunOn(seconds);
    }

    void RunOn(float seconds)
    {
        if (this is PlayerMollip && gameManager.boosterController.IsBoosterActive(Boosters.Paddle))
        {
            animationsController.SetWalkSpeed(0, 0);
            animationsController.PlayPaddleAnimation();
            return;
        }

        if (atTheEnd) return;
        Vector3 place = Transform.LocalPosition;
        place.X += seconds * runSpeed * 2;
        atTheEnd = place.X >= endPosition.X;

        // Whoever has made room for others stays there when they are gone.
        if (atTheEnd) place = endPosition with { X = MathF.Max(endPosition.X, Transform.LocalPosition.X) };
        Transform.LocalPosition = place;
        float speed = atTheEnd ? 0 : RunAnimationSpeed;
        animationsController.SetWalkSpeed(speed, speed);
    }
}
