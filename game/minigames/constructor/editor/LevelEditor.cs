namespace Mollips.ConstructorMinigame;

/// <summary>
/// The workshop in which levels are made, with real blocks: what falls here would fall in the game. The left button places and drags,
/// the wheel chooses the next block or turns the one in the hand, the right button takes away, and the middle one changes the role.
/// </summary>
public sealed class LevelEditor : Component
{
    /// <summary>Degrees for a notch of the wheel.</summary>
    const float Notch = 5;

    /// <summary>How far above its place a formation begins that would else stand in the floor.</summary>
    const float Lift = 3;

    static readonly List<Graphic> overInterface = [];
    static readonly List<Collider2D> hits = [];

    public required IReadOnlyList<BlockTemplate> blockTemplates;

    /// <summary>Shows at the mouse what a click would place.</summary>
    public required SpriteRenderer mouseFollowSprite;

    public BlockType spawnBlockType;

    /// <summary>The formation. Disabled blocks belong to nobody but the editor.</summary>
    public readonly List<(Block Block, bool IsOfLevel)> spawnedBlocks = [];

    public Block? dragBlock;

    readonly Colour lockedBlockColor = Colour.Parse("#B9A6E8"), disabledBlockColor = new(1, 1, 1, 0.4f);
    Vector3 touchPositionOffset;
    readonly Dictionary<BlockType, BlockTemplate> blockDictionary = [];

    /// <summary>The formation as it was loaded, until a hand changes it. The blocks themselves settle a little.</summary>
    (List<TargetBlockData> Active, List<TargetBlockData> Disabled, List<TargetBlockData> Fixed)? untouched;

    public (List<TargetBlockData> Active, List<TargetBlockData> Disabled, List<TargetBlockData> Fixed) SerializeTargetBlockData()
    {
        if (untouched is { } loaded) return loaded;
        float middle = GetFormationCenterPoint();
        return (Records(static entry => entry is { IsOfLevel: true, Block.IsStatic: false }),
            Records(static entry => !entry.IsOfLevel),
            Records(static entry => entry is { IsOfLevel: true, Block.IsStatic: true }));

        List<TargetBlockData> Records(Predicate<(Block Block, bool IsOfLevel)> isMeant) =>
            [.. spawnedBlocks.FindAll(isMeant).Select(entry => Record(entry.Block))];

        TargetBlockData Record(Block block)
        {
            Vector3 turn = block.Transform.EulerAngles, place = block.Transform.Position;
            return new TargetBlockData(
                block.Type, new Vector3(Tidy(place.X - middle), Tidy(place.Y), place.Z), turn with { Z = MathF.Round(turn.Z) % 360 });
        }

        // Blocks that rest on each other give way by less than that. Nor is there a -0.
        static float Tidy(float length) => MathF.Round(length, 2) + 0f;
    }

    public void SpawnLoadedBlocks(List<TargetBlockData> active, List<TargetBlockData> disabled, List<TargetBlockData> locked)
    {
        foreach ((Block block, _) in spawnedBlocks) block.Owner.Destroy();
        spawnedBlocks.Clear();
        dragBlock = null;
        bool isInFloor = active.Concat(disabled).Any(static record => record.position.Y < 0);
        foreach (TargetBlockData record in active) Spawn(record, new Vector3(0, isInFloor ? Lift : 0, 0));
        foreach (TargetBlockData record in disabled) Fix(Spawn(record, Vector3.Zero), isOfLevel: false);
        foreach (TargetBlockData record in locked) Fix(Spawn(record, Vector3.Zero), isOfLevel: true);
        untouched = (active, disabled, locked);
    }

    protected override void Start()
    {
        foreach (BlockTemplate template in blockTemplates) blockDictionary.Add(template.Asset.Type, template);
        ChooseBlock(0);
    }

    protected override void Update()
    {
        Vector3 mouse = Camera.Main!.FromScreen(Input.MousePosition.At(0)) with { Z = 0 };
        if (dragBlock is not null)
        {
            mouseFollowSprite.Owner.SetActive(false);
            Drag(dragBlock, mouse);
            return;
        }

        RayCaster.FindHits(Input.MousePosition, overInterface);
        Block? hovered = overInterface.Count > 0 ? null : FindBlock(mouse.XY());
        mouseFollowSprite.Owner.SetActive(overInterface.Count == 0 && hovered is null);
        mouseFollowSprite.Transform.Position = mouse;
        if (overInterface.Count > 0) return;
        if (Input.Wheel.Y != 0) ChooseBlock(MathF.Sign(Input.Wheel.Y));
        if (Input.IsPressed(MouseButton.Left)) Take(hovered ?? Spawn(new TargetBlockData(spawnBlockType, mouse, default), default), mouse);
        else if (hovered is not null && Input.IsPressed(MouseButton.Right)) Remove(hovered);
        else if (hovered is not null && Input.IsPressed(MouseButton.Middle)) ChangeRole(hovered);
    }

    static Block? FindBlock(Vector2 place)
    {
        hits.Clear();
        Query2D.Box(place, Vector2.Zero, ~0, hits);
        return hits.Select(static hit => hit.Object.Get<Block>()).OfType<Block>()
            .MinBy(block => Vector2.Distance(block.Transform.Position.XY(), place));
    }

    /// <summary>The middle between the leftmost and the rightmost edge.</summary>
    float GetFormationCenterPoint()
    {
        if (spawnedBlocks.Count == 0) throw new InvalidOperationException("There are no blocks.");
        float left = spawnedBlocks.Min(static entry => entry.Block.GetBounds().Min.X);
        return (left + spawnedBlocks.Max(static entry => entry.Block.GetBounds().Max.X)) / 2;
    }

    Block Spawn(TargetBlockData record, Vector3 offset)
    {
        Block block = blockDictionary[record.type].Template.Copy(record.position + offset).Get<Block>()!;
        block.Transform.EulerAngles = record.rotation;
        spawnedBlocks.Add((block, true));
        return block;
    }

    /// <summary>It keeps its role while it is dragged.</summary>
    void Take(Block block, Vector3 mouse)
    {
        untouched = null;
        dragBlock = block;
        touchPositionOffset = block.Transform.Position - mouse;
        block.OnDragStart(mouse);
    }

    void Drag(Block block, Vector3 mouse)
    {
        block.SetDragMovePoint(mouse + touchPositionOffset);
        block.Transform.LocalAngle += Notch * Input.Wheel.Y;
        if (Input.IsHeld(MouseButton.Left)) return;
        block.RefreshSavedRotation();
        block.OnDragEnd(mouse);
        dragBlock = null;
        touchPositionOffset = Vector3.Zero;
    }

    void Remove(Block block)
    {
        untouched = null;
        spawnedBlocks.RemoveAll(entry => entry.Block == block);
        block.Owner.Destroy();
    }

    /// <summary>To build, given, or only kept here; and round again.</summary>
    void ChangeRole(Block block)
    {
        untouched = null;
        int index = spawnedBlocks.FindIndex(entry => entry.Block == block);
        if (!block.IsStatic)
        {
            Fix(block, isOfLevel: true);
        }
        else if (spawnedBlocks[index].IsOfLevel)
        {
            Fix(block, isOfLevel: false);
        }
        else
        {
            block.SetFree();
            spawnedBlocks[index] = (block, true);
        }
    }

    void Fix(Block block, bool isOfLevel)
    {
        block.SetStatic(changeColor: false);
        block.renderer.Colour = isOfLevel ? lockedBlockColor : disabledBlockColor;
        spawnedBlocks[spawnedBlocks.FindIndex(entry => entry.Block == block)] = (block, isOfLevel);
    }

    void ChooseBlock(int step)
    {
        int count = blockTemplates.Count, index = 0;
        while (blockTemplates[index].Asset.Type != spawnBlockType) index++;
        BlockTemplate chosen = blockTemplates[(index + step + count) % count];
        spawnBlockType = chosen.Asset.Type;
        mouseFollowSprite.Sprite = chosen.Asset.blockSprite;
    }
}
