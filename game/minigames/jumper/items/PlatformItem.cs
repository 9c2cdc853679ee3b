namespace Mollips.JumperV3;

/// <summary>Something to pick up from a leaf: by landing there, by flying through it, or with the magnet.</summary>
public abstract class PlatformItem : Component
{
    const float PullTime = 0.5f, ShrinkTime = 0.3f;

    /// <summary>What hovers over the leaf.</summary>
    public required SceneObject picture;

    /// <summary>Stays on the leaf.</summary>
    public required SceneObject shadow;

    /// <summary>Felt by the magnet and the jetpack.</summary>
    public required CircleCollider2D circleCollider2D;
    public SoundItem? collectSound;

    GridTile? tile;
    TweenHandle shrinking;
    Vector3 pulledFrom;
    float pulled;

    public abstract PlatformItemType Type { get; }

    public ObjectState State { get; set; }

    /// <summary>It has been taken and shrinks away.</summary>
    public bool isBeingDestroyed { get; private set; }

    /// <summary>It is on its way to the pet.</summary>
    public bool isBeingCollected { get; private set; }

    /// <summary>The magnet leaves it where it is.</summary>
    public virtual bool immuneToMagnet => false;

    public bool CanBeTaken => State == ObjectState.Active && !isBeingDestroyed && !isBeingCollected;

    /// <summary>It pays even when the scene has begun to go, so it has to know its game by itself.</summary>
    protected GameManager Game { get; private set; } = null!;

    public bool IsWithin(CircleCollider2D reach)
    {
        Bounds own = circleCollider2D.WorldBounds, other = reach.WorldBounds;
        return Vector2.Distance(own.Centre.XY(), other.Centre.XY()) <= (own.Size.X + other.Size.X) / 2;
    }

    public virtual void Init(GridTile cell)
    {
        Game = GameManager.Instance!;
        tile = cell;
        cell.platformItem = this;
        Transform.Position = cell.GridPos.PlatformPos;
        Transform.LocalScale = Vector3.One;
        picture.SetActive(true);
        shadow.SetActive(cell.Platform is not OnOffPlatform { isOn: false });
        Transform parts = shadow.Transform;
        for (int i = 0; i < parts.ChildCount; i++) parts[i].Owner.Get<SpriteRenderer>()!.Colour = cell.Platform!.shade;
    }

    /// <param name="playerActivated">False when the pet only flies through it.</param>
    public virtual void OnCollect(bool playerActivated)
    {
        if (isBeingDestroyed) return;
        isBeingCollected = false;
        isBeingDestroyed = true;
        SoundManager.Play(collectSound);
        if (Type != PlatformItemType.AdForBooster) Game.player.PlayUseBoosterReactionSound();
        tile!.platformInfo.savedPlatformItem = PlatformInfo.NoItem;
        Take();
        shrinking = Tween.Scale(Transform, 0, ShrinkTime).Then(Release);
    }

    /// <summary>Lets it fly to the pet, which then has it.</summary>
    public void OnCollectDelay()
    {
        isBeingCollected = true;
        pulledFrom = Transform.Position;
        pulled = 0;
        shadow.SetActive(false);
    }

    /// <summary>Back to where it waits for another use; the cell forgets it.</summary>
    public void Release()
    {
        shrinking.Cancel();
        isBeingCollected = isBeingDestroyed = false;
        if (tile is not null) tile.platformItem = null;
        tile = null;
        Game.levelGenerator.ReleasePlatformItem(this);
    }

    /// <summary>Shows that the pet has it, and pays.</summary>
    protected virtual void Take() => Pay();

    protected abstract void Pay();

    protected override void Update()
    {
        if (!isBeingCollected || Game.isPaused) return;
        pulled += Time.Delta / PullTime;
        Transform.Position = Vector3.Lerp(pulledFrom, Game.player.Transform.Position, MathF.Min(pulled, 1));
        if (pulled >= 1) OnCollect(playerActivated: true);
    }

    /// <summary>Whoever leaves gets what was on its way.</summary>
    protected override void OnQuit() => PayPulled();

    protected override void OnDestroyed() => PayPulled();

    void PayPulled()
    {
        if (!isBeingCollected) return;
        isBeingCollected = false;
        Pay();
    }
}
