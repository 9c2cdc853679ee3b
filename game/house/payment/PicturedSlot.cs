namespace Mollips;

/// <summary>A place for something. It shows what it wants, and on that perhaps a badge that says how to get it.</summary>
public abstract class PicturedSlot : Component
{
    /// <summary>What it wants.</summary>
    public required Image image;

    /// <summary>What things come to lie in, unless the picture has that already.</summary>
    public Image? slotImage;

    public SceneObject? specialButton;

    bool isHidden, isSpecialImageActive;

    /// <summary>What lies in it covers the picture.</summary>
    protected virtual bool IsCovered => false;

    public void SetSpecialImage(Sprite? sprite)
    {
        if (specialButton?.Get<Image>() is not { } picture) return;
        picture.Sprite = sprite;
        picture.SetNativeSize();
    }

    public void ActivateSpecialImage(bool enable)
    {
        isSpecialImageActive = enable;
        Refresh();
    }

    /// <summary>Only its badge shows, and what lies in it.</summary>
    public void HideSlotGraphics(bool hide)
    {
        isHidden = hide;
        Refresh();
    }

    protected override void Start() => Refresh();

    protected void Refresh()
    {
        slotImage?.Enabled = !isHidden;
        image.Enabled = !isHidden && !IsCovered;
        specialButton?.SetActive(isSpecialImageActive && !IsCovered);
    }
}
