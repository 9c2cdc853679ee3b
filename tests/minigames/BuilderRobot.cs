using Mollips.ConstructorMinigame;

namespace Tests;

/// <summary>
/// Builds a formation as a child does: it looks for the next outline whose block is in the strip, turns the blocks until that one fits,
/// carries it there, never quite exactly, and lets go. What lies wrong it takes away, and what it can't use it gives to the bin.
/// </summary>
sealed class BuilderRobot(GameManager game, Action<float> wait)
{
    const float Hand = 0.15f, Lift = 0.15f, Speed = 10;

    static readonly Vector2 turnButton = new(1506, 86), bin = new(-6.5f, 1.2f);

    /// <summary>How many blocks it has dropped so far.</summary>
    public int Moves { get; private set; }

    public void Build(int atMost)
    {
        while (game.minigameState == MinigameState.InProgress)
        {
            Assert.True(Moves < atMost, $"{game.currentLevelData!.name} is not done after {Moves} blocks");
            Block? stray = game.activeBlocks.Find(IsStray);
            TargetBlock? outline = Next();
            if (stray is not null) Carry(stray.Transform.Position.XY(), bin, isExact: true);
            else if (outline is null) Carry(game.inventory.inventoryBlocks[0].Transform.Position.XY(), bin, isExact: true);
            else Place(outline);
            wait(1.2f);
        }
    }

    static Vector2 PlaceOf(Component thing) => thing.Transform.Position.XY();

    static float Error() => Hand * MathF.Sqrt(-2 * MathF.Log(1 - Chance.Range(0, 1f))) * MathF.Cos(Chance.Range(0, MathF.Tau));

    /// <summary>It lies where no outline wants it.</summary>
    bool IsStray(Block block) => !block.IsStatic && !game.targetBlocks.Exists(outline =>
        outline.Owner.IsActive && outline.blockType == block.Type
        && Vector2.Distance(PlaceOf(outline), PlaceOf(block)) < game.targetPrecision
        && game.CompareBlockRotationSimilarity(block, outline));

    /// <summary>The lowest empty outline with nothing missing below it and its block in the strip.</summary>
    TargetBlock? Next()
    {
        List<TargetBlock> empty = game.targetBlocks.FindAll(static outline => outline.Owner.IsActive && !outline.Completed);
        return empty.Where(CanStand).OrderBy(static outline => PlaceOf(outline).Y)
            .FirstOrDefault(outline => game.inventory.inventoryBlocks.Exists(block => block.Type == outline.blockType));

        bool CanStand(TargetBlock outline) => !empty.Exists(other =>
            PlaceOf(other).Y < PlaceOf(outline).Y - 0.3f && MathF.Abs(PlaceOf(other).X - PlaceOf(outline).X) < 1.7f);
    }

    void Place(TargetBlock outline)
    {
        BlockUI picture = game.inventory.inventoryBlocks.Find(block => block.Type == outline.blockType)!;
        int repetition = picture.GetShapeRepetitionRotation();
        for (int turns = 0; turns < 8 && !Fits(); turns++)
        {
            Input.Began(1, turnButton);
            wait(0.1f);
            Input.Ended(1, turnButton);
            wait(0.3f);
        }

        Carry(PlaceOf(picture), PlaceOf(outline) + new Vector2(0, Lift), isExact: false);

        bool Fits() => MathF.Abs(MathF.IEEERemainder(picture.Transform.LocalAngle - outline.Transform.LocalAngle, repetition)) < 1;
    }

    /// <summary>Up, across and down again, with an eye on the block and not on the finger.</summary>
    void Carry(Vector2 from, Vector2 to, bool isExact)
    {
        const float High = 7;
        Moves++;
        Vector2 finger = from, goal = isExact ? to : to + new Vector2(Error(), MathF.Abs(Error()));
        Input.Began(1, OnScreen(finger));
        wait(0.1f);
        if (game.minigameState != MinigameState.InProgress) return; // the last block has just come to rest
        Block held = game.activeBlocks.Find(static block => block.beingDragged)!;
        Go(finger with { Y = High });
        Go(new Vector2(goal.X + (finger - PlaceOf(held)).X, High));
        Go(goal + (finger - PlaceOf(held)));
        Input.Ended(1, OnScreen(finger));

        void Go(Vector2 there)
        {
            for (float left = Vector2.Distance(finger, there); left > 0; left = Vector2.Distance(finger, there))
            {
                finger = Vector2.Lerp(finger, there, MathF.Min(1, Speed * Frame / left));
                Input.Moved(1, OnScreen(finger));
                wait(Frame);
            }

            wait(0.1f);
        }
    }

    static Vector2 OnScreen(Vector2 place) => Camera.Main!.ToScreen(place.At(0)).XY();
}
