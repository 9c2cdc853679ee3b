namespace Mollips;

/// <summary>Tells whether a finger pulls something out of a row or scrolls the row.</summary>
public static class PullOrScroll
{
    /// <param name="moved">In screen points from where it went down.</param>
    /// <param name="pull">So far aside at most, and so far up or down at least, pulls.</param>
    /// <param name="scroll">So far aside with so little up or down scrolls, and so far aside in any case.</param>
    public static DragStates Decide(Vector2 moved, Vector2 pull, Vector3 scroll)
    {
        // A quick finger leaps over them: then the one counts that lies first on its way.
        bool mayPull = moved.X <= pull.X || moved.Y / pull.Y > moved.X / scroll.X;
        if (mayPull && moved.Y >= pull.Y) return DragStates.DRAGGING_ITEM;
        bool scrolls = (moved.X >= scroll.X && moved.Y <= scroll.Y) || moved.X >= scroll.Z;
        return scrolls ? DragStates.DRAGGING_SCROLL : DragStates.NONE;
    }
}
