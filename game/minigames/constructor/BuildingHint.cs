namespace Mollips.ConstructorMinigame;

/// <summary>A hand that shows how to build: it carries a block from the strip to its outline, until the player carries one.</summary>
public sealed class BuildingHint : Component
{
    /// <summary>Seconds in which the player may find out alone, and between two tries of the hand.</summary>
    const float TimeToTry = 6, Rest = 10;

    /// <summary>In front of the strip.</summary>
    const int InFront = 12;

    const float Size = 0.8f;

    SceneObject hand = null!;
    SpriteRenderer block = null!;

    protected override void Start()
    {
        Transform.LocalScale = Vector3.Zero;
        hand = new SceneObject("hand", Owner);
        block = Draw(null, 1, InFront - 1);
        Draw(Resources.Sprite("ui/hand/hand"), 1.5f, InFront);
        Run(Carry());
    }

    protected override void Update()
    {
        if (GameManager.Instance is not { IsBuilding: true } site) return;
        Block? own = site.activeBlocks.Find(static block => !block.IsStatic);
        if (own is { beingDragged: false }) Owner.Destroy();
        else hand.SetActive(own is null);
    }

    SpriteRenderer Draw(Sprite? picture, float size, int order)
    {
        SceneObject part = new("part", hand);
        part.Transform.LocalScale = new Vector3(size);
        return part.Add(new SpriteRenderer { Sprite = picture, SortingLayer = SortingLayers.ForeGround, SortingOrder = order });
    }

    IEnumerator<Wait> Carry()
    {
        const float Speed = 4;
        for (float pause = TimeToTry; ; pause = Rest)
        {
            yield return Wait.Until(static () => GameManager.Instance is { IsBuilding: true });
            yield return Wait.Seconds(pause);
            GameManager site = GameManager.Instance!;
            TargetBlock? lowest = site.targetBlocks.Where(static outline => outline.Owner.IsActive)
                .MinBy(static outline => outline.Transform.Position.Y);
            if (site.inventory.inventoryBlocks.Find(block => block.Type == lowest?.blockType) is not { } inStrip) continue;
            block.Sprite = inStrip.BlockData.blockSprite;
            Vector3 from = InView(inStrip.Transform.Position), to = InView(lowest!.Transform.Position);
            Transform.Position = from;
            Tween.Scale(Transform, Size, 0.9f).Ease(Ease.BackOut);
            yield return Wait.Seconds(0.9f);
            float time = Vector3.Distance(from, to) / Speed;
            Tween.Move(Transform, to, time);
            yield return Wait.Seconds(time);
            Tween.Scale(Transform, 0, 0.5f).Ease(Ease.BackIn);
        }
    }

    static Vector3 InView(Vector3 place) => place with { Z = (Camera.Main?.Transform.Position.Z ?? 0) + 9 };
}
