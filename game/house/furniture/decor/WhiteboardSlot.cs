namespace Mollips;

/// <summary>Where one creature at a time draws, and what has come of it.</summary>
public sealed class WhiteboardSlot : Slot
{
    public WhiteboardDrawing currentDrawing = new();

    /// <summary>In the order in which they came.</summary>
    public List<int> doodles = [];

    /// <summary>Where one stands for the doodles.</summary>
    public Vector3 doodlingPositionOffset;
}
