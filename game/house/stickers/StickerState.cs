namespace Mollips;

/// <summary>How far a sticker has come; saved as its number.</summary>
public enum StickerState
{
    Empty = 0,

    /// <summary>The player has it, but has not seen it in the book.</summary>
    Collected = 1,

    /// <summary>Seen in the book, and waiting to be looked at.</summary>
    Waiting = 2,
    Viewed = 3,
}
