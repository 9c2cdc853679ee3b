namespace Mollips.StickerBook;

/// <summary>Something in the book that shows a sticker.</summary>
public abstract class StickerBase : Component
{
    public StickerBookPopUp stickerBookPopUp = null!;
    public required Image stickerSlot;

    protected StickerParameterSO? stickerObject;

    public virtual void SetSticker(StickerParameterSO sticker) => stickerObject = sticker;
}
