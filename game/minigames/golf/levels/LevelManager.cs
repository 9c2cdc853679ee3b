namespace Mollips.Golf;

/// <summary>The root of a level: where the ball begins, what the camera may show, and what there is to collect.</summary>
public sealed class LevelManager : Component
{
    public const string WallTag = "GolfWall", InteractableTag = "GolfInteractable";

    /// <summary>The ball hangs somewhere in it at first.</summary>
    public required Collider2D spawnBounds;

    /// <summary>The camera stays inside.</summary>
    public required PolygonCollider2D levelCollider;

    /// <summary>The same in high windows: there the buttons lie below the course, and need no room beside it.</summary>
    public required PolygonCollider2D highLevelCollider;

    /// <summary>In the order in which the camera visits them.</summary>
    public required List<RewardItem> rewards;

    public Sprite? levelBackgroundSprite;
    public bool isBackgroundRepeating;
    public List<Interactable> interactables = [];

    public Bounds GetPlayerSpawnBounds() => spawnBounds.WorldBounds;

    public PolygonCollider2D GetLevelCollider() =>
        ViewShape.IsHigh(new Vector2(Screen.Width, Screen.Height)) ? highLevelCollider : levelCollider;

    public List<RewardItem> GetRewards() => rewards;

    public void SetRewards(List<RewardItem> list) => rewards = [.. list];

    /// <summary>Whether a button of this colour does anything here.</summary>
    public bool IsColorActive(InteractableColor color) => interactables.Exists(gadget => gadget.GetInteractableColor() == color);

    protected override void Wake()
    {
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            SceneObject child = Transform[i].Owner;
            if (child.Tag == InteractableTag && child.Get<Interactable>() is { } gadget) interactables.Add(gadget);
        }
    }

    protected override void Start()
    {
        foreach (RewardItem item in rewards)
        {
            item.reward.mustCollect = item.mustCollect;
            item.reward.SetCurrency(item.currencyItem.name);
        }
    }
}
