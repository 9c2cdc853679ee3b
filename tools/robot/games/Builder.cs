using Mollips.ConstructorMinigame;

namespace Robot;

/// <summary>
/// Builds a formation as a child does: it looks for the next outline whose block is in the strip, turns the blocks until that one fits,
/// carries it there, never quite exactly, and lets go. What lies wrong it takes away, and what it can't use it gives to the bin.
/// </summary>
public static class Builder
{
    const float Lift = 0.15f;

    static GameManager Site => GameManager.Instance!;

    /// <summary>
    /// Chooses a level on the map, if none is open, and ends with the window of the won one, or when the child has lost its patience.
    /// </summary>
    public static void PlayLevel(Skill skill)
    {
        if (Site.mapUI.IsActive) ChooseLevel();
        Build(skill.Hand);
        if (Site.minigameState == MinigameState.Completed) WaitFor(static () => Site.winUI.isOpen);
    }

    static void Build(float hand)
    {
        const float Patience = 400;
        float start = Time.Now;
        while (Site.IsBuilding && Time.Now - start < Patience)
        {
            Games.Think();

            // The last block may only just have come to rest.
            if (!Site.IsBuilding) return;
            Block? stray = Site.activeBlocks.Find(IsStray);
            TargetBlock? outline = Next();
            if (stray is not null) Carry(PlaceOf(stray), PlaceOf(Site.dumpster));
            else if (outline is null) Carry(PlaceOf(Site.inventory.inventoryBlocks[0]), PlaceOf(Site.dumpster));
            else Place(outline, hand);
            Wait(1.2f);
        }
    }

    /// <summary>One that is new, or any when all are won.</summary>
    static void ChooseLevel()
    {
        List<MapLevel> levels = LevelMapManager.Instance!.levels;
        List<MapLevel> fresh = levels.FindAll(static level => level.GetState() == LevelState.Available);
        MapLevel level = Chance.Pick(fresh.Count > 0 ? fresh : levels);
        Tap(OnScreen(PlaceOf(level)));
        WaitFor(static () => Site.IsBuilding);
        Games.Think();
    }

    static Vector2 PlaceOf(Component thing) => thing.Transform.Position.XY();

    static Vector2 OnScreen(Vector2 place) => Finger.OnScreen(place.At(0));

    static float Error(float hand) => hand * MathF.Sqrt(-2 * MathF.Log(1 - Chance.Range(0, 1f))) * MathF.Cos(Chance.Range(0, MathF.Tau));

    /// <summary>It lies where no outline wants it.</summary>
    static bool IsStray(Block block) => !block.IsStatic && !Site.targetBlocks.Exists(outline =>
        outline.Owner.IsActive && outline.blockType == block.Type
        && Vector2.Distance(PlaceOf(outline), PlaceOf(block)) < Site.targetPrecision
        && Site.CompareBlockRotationSimilarity(block, outline));

    /// <summary>The lowest empty outline with nothing missing below it and its block in the strip.</summary>
    static TargetBlock? Next()
    {
        List<TargetBlock> empty = Site.targetBlocks.FindAll(static outline => outline.Owner.IsActive && !outline.Completed);
        return empty.Where(CanStand).OrderBy(static outline => PlaceOf(outline).Y)
            .FirstOrDefault(static outline => Site.inventory.inventoryBlocks.Exists(block => block.Type == outline.blockType));

        bool CanStand(TargetBlock outline) => !empty.Exists(other =>
            PlaceOf(other).Y < PlaceOf(outline).Y - 0.3f && MathF.Abs(PlaceOf(other).X - PlaceOf(outline).X) < 1.7f);
    }

    static void Place(TargetBlock outline, float hand)
    {
        BlockUI picture = Site.inventory.inventoryBlocks.Find(block => block.Type == outline.blockType)!;
        int repetition = picture.GetShapeRepetitionRotation();
        for (int turns = 0; turns < 8 && Site.IsBuilding && !Fits(); turns++)
        {
            Games.Press("button-turn");
            Wait(0.2f);
        }

        Carry(PlaceOf(picture), PlaceOf(outline) + new Vector2(Error(hand), Lift + MathF.Abs(Error(hand))));

        bool Fits() => MathF.Abs(MathF.IEEERemainder(picture.Transform.LocalAngle - outline.Transform.LocalAngle, repetition)) < 1;
    }

    /// <summary>Up, across and down again, with an eye on the block and not on the finger.</summary>
    static void Carry(Vector2 from, Vector2 to)
    {
        if (!Site.IsBuilding) return;
        float high = Camera.Main!.View.Max.Y * 0.9f;
        Vector2 finger = OnScreen(from);
        Input.Began(1, finger);
        Wait(0.1f);
        if (Site.activeBlocks.Find(static block => block.beingDragged) is { } held)
        {
            Go(new Vector2(from.X, high));
            Go(new Vector2(to.X + Offset().X, high));
            Go(to + Offset());

            Vector2 Offset() => Camera.Main!.FromScreen(finger.At(0)).XY() - PlaceOf(held);
        }

        Input.Ended(1, finger);

        void Go(Vector2 there)
        {
            Games.Slide(ref finger, OnScreen(there));
            Wait(0.1f);
        }
    }
}
