using Engine;

namespace Mollips;

/// <summary>A box with a sticker in it; it opens on a tap and costs nothing.</summary>
public sealed class StickerBox : HatchableBox
{
    public StickerParameterSO? stickerParameter;

    public void Init(StickerParameterSO parameter, Vector3 pos)
    {
        stickerParameter = parameter;
        Transform.Position = pos;
        ItemManager.Instance?.AddStickerBoxReference(this, removeFlag: false);
    }

    public void StartDropAnimation() { }
}
