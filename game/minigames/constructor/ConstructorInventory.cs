namespace Mollips.ConstructorMinigame;

/// <summary>The strip of blocks. A finger takes one out and can put it back at any place; there are always equally many.</summary>
public sealed class ConstructorInventory : Component, IPointerPress
{
    /// <summary>Degrees by which the button turns all blocks.</summary>
    const float BlockRotationAmount = 45;

    /// <summary>The diagonal of every picture.</summary>
    const float BlockSize = 160;

    const int NoGap = -1;

    /// <summary>Shared by the slots.</summary>
    public required float inventoryHeight;

    public required Template inventoryBlockTemplate;
    public SoundItem? rotateButtonSFX;

    /// <summary>From below.</summary>
    public readonly List<BlockUI> inventoryBlocks = [];

    public Vector3[] inventoryBlockPositions = [];

    float segmentHeight;
    int gap = NoGap;
    TweenHandle turning;

    /// <summary>An odd number.</summary>
    public required int InventoryItemAmount { get; init; }

    public BlockUI AddNewBlockToEnd(ConstructorBlockAsset asset) => AddNewBlockAtIndex(asset, inventoryBlocks.Count);

    public void ClearInventory()
    {
        foreach (BlockUI block in inventoryBlocks) block.Owner.Destroy();
        inventoryBlocks.Clear();
        gap = NoGap;
    }

    /// <summary>Whether a place in the world is right of and above the strip's lower left corner.</summary>
    public bool CheckPointInsideBounds(float x, float y)
    {
        Vector2 corner = Owner.RectTransform.WorldRect.Min;
        return x > corner.X && y > corner.Y;
    }

    /// <summary>Makes room for a block that hovers over the strip, and closes the gap when it has gone.</summary>
    public void TryShiftInventoryAtPos(float x, float y) =>
        OpenGap(CheckPointInsideBounds(x, y) && TryGetInventoryIndexAtPosition(y, out int index) ? index : NoGap);

    public void CloseGap() => OpenGap(NoGap);

    /// <summary>Puts a block back into the strip; the one that came last makes room for it.</summary>
    public bool TryInsertBlockAtPos(Block gameplayBlock, float y)
    {
        bool isInside = TryGetInventoryIndexAtPosition(y, out int index);
        gap = NoGap;
        if (isInside)
        {
            inventoryBlocks[^1].Owner.Destroy();
            inventoryBlocks.RemoveAt(inventoryBlocks.Count - 1);
            AddNewBlockAtIndex(gameplayBlock.BlockData, index).CopyBlockData(gameplayBlock);
        }

        RefreshBlockPositions();
        return isInside;
    }

    /// <summary>The block at this height answers a tap.</summary>
    public void HopAt(float y)
    {
        const float Large = 1.35f, Seconds = 0.15f;
        if (!TryGetInventoryIndexAtPosition(y, out int index)) return;
        Transform block = inventoryBlocks[index].Transform;
        Tween.Scale(block, Large, Seconds).Ease(Ease.SineOut).Then(() => Tween.Scale(block, 1, 2 * Seconds).Ease(Ease.BackOut));
    }

    /// <summary>Turns every block on to the next eighth.</summary>
    public void RotateInventoryBlocks()
    {
        const float Seconds = 0.15f;
        if (turning.IsRunning) return;
        foreach (BlockUI block in inventoryBlocks)
        {
            float angle = block.Transform.LocalAngle;
            float target = (MathF.Floor(MathF.Round(angle) / BlockRotationAmount) + 1) * BlockRotationAmount;
            turning = Tween.Value(block, angle, target, Seconds, turned =>
            {
                block.Transform.LocalAngle = turned;
                block.RefreshSavedRotation();
            });
        }

        SoundManager.Play(rotateButtonSFX);
    }

    public BlockType[] GetInventoryBlockTypes() => [.. inventoryBlocks.Select(static block => block.Type)];

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.IsSecond || GameManager.Instance is not { IsBuilding: true } game || inventoryBlocks.Count == 0) return;
        if (TouchControls.Instance?.GetClosestTouch(pointer.Position) is not { } touch) return;
        Vector2 place = Camera.Main!.FromScreen(pointer.Position.At(0)).XY();
        BlockUI picture = inventoryBlocks.Where(static block => block.Owner.IsActive)
            .MinBy(block => Vector2.Distance(block.Transform.Position.XY(), place))!;
        Block taken = game.SpawnNewBlock(picture.Type, playSound: true);
        taken.CopyBlockData(picture);
        taken.Transform.Position = place.At(0);
        inventoryBlocks.Remove(picture);
        picture.Owner.Destroy();
        game.SpawnNewInventoryBlock();
        RefreshBlockPositions();

        // At once: the new one would lie on its neighbour for a moment.
        TryShiftInventoryAtPos(place.X, place.Y);
        TouchControls.Instance.AssignDragObjectToTouch(touch, taken.Transform);
    }

    public void OnPointerUp(PointerEvent pointer) { }

    protected override void Wake() => CalculateInventoryItemPositions();

    void CalculateInventoryItemPositions()
    {
        segmentHeight = inventoryHeight / InventoryItemAmount;
        inventoryBlockPositions = [.. Enumerable.Range(0, InventoryItemAmount)
            .Select(i => new Vector3(0, segmentHeight * (i - ((InventoryItemAmount - 1) / 2)), 0))];
    }

    BlockUI AddNewBlockAtIndex(ConstructorBlockAsset asset, int index)
    {
        BlockUI block = inventoryBlockTemplate.Copy(Owner).Get<BlockUI>()!;
        block.SetBlockData(asset);
        block.FitBlockWithinDiameter(BlockSize);
        index = Math.Min(index, inventoryBlocks.Count);
        inventoryBlocks.Insert(index, block);
        block.Transform.LocalPosition = inventoryBlockPositions[Math.Min(index, InventoryItemAmount - 1)];
        return block;
    }

    void RefreshBlockPositions() => Arrange(0.25f);

    /// <summary>The slot at this height; none above the highest one.</summary>
    bool TryGetInventoryIndexAtPosition(float y, out int targetIndex)
    {
        targetIndex = Array.FindIndex(
            inventoryBlockPositions, slot => Transform.ToWorld(slot + new Vector3(0, segmentHeight / 2, 0)).Y > y);
        return targetIndex >= 0;
    }

    void OpenGap(int slot)
    {
        if (slot == gap) return;
        gap = slot;
        Arrange(0.15f);
    }

    /// <summary>Every picture goes to its slot. Where there is a gap, those above it move up and the last one waits out of sight.</summary>
    void Arrange(float seconds)
    {
        for (int i = 0; i < inventoryBlocks.Count; i++)
        {
            BlockUI block = inventoryBlocks[i];
            bool isLast = i == InventoryItemAmount - 1;
            block.Owner.SetActive(gap == NoGap || !isLast);
            int slot = gap != NoGap && i >= gap && !isLast ? i + 1 : i;
            block.sliding.Cancel();
            block.sliding = Tween.MoveLocal(block.Transform, inventoryBlockPositions[slot], seconds);
        }
    }
}
