namespace Mollips.ConstructorMinigame;

/// <summary>A hand that shows how to build: it carries a block from the strip to its outline, until the player has put one down.</summary>
public sealed class BuildingHint : Component
{
    /// <summary>Seconds in which the player may find out alone.</summary>
    const float TimeToTry = 6;

    float time;
    ActionHint? hand;

    protected override void Update()
    {
        if (GameManager.Instance is not { IsBuilding: true } site) return;
        if (site.activeBlocks.Exists(static block => block is { IsStatic: false, beingDragged: false }))
        {
            hand?.Owner.Destroy();
            Destroy();
            return;
        }

        // Whoever only taps a block puts another picture into its place.
        time += Time.Delta;
        if (time > TimeToTry && (hand is null || hand.StartTransform == null)) Show(site);
    }

    /// <summary>In front of the strip, and with the block in it.</summary>
    static ActionHint Take(Sprite? picture)
    {
        const int InFront = 12;
        SceneObject hand = HintTemplates.Hand.Copy();
        SpriteRenderer fingers = hand.GetInChildren<SpriteRenderer>()!, block = new() { Sprite = picture };
        fingers.SortingOrder = InFront;
        block.SortingLayer = fingers.SortingLayer;
        block.SortingOrder = InFront - 1;
        new SceneObject("block", hand).Add(block);
        ActionHint hint = hand.Get<ActionHint>()!;
        hint.moveSpeed = 4;
        return hint;
    }

    void Show(GameManager site)
    {
        hand?.Owner.Destroy();
        IEnumerable<TargetBlock> outlines = site.targetBlocks.Where(static outline => outline.Owner.IsActive);
        TargetBlock lowest = outlines.MinBy(static outline => outline.Transform.Position.Y)!;
        if (site.inventory.inventoryBlocks.Find(block => block.Type == lowest.blockType) is not { } block) return;
        hand = Take(block.BlockData.blockSprite);
        hand.ShowHint(
            block.Transform, default, lowest.Transform, default, ActionHint.MoveType.OnlyForward, initialWaitTime: 0, priority: 0);
    }
}
