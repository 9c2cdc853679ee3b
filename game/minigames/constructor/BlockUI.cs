namespace Mollips.ConstructorMinigame;

/// <summary>The picture of a block in the strip.</summary>
public sealed class BlockUI : BaseBlock
{
    public required Image renderer;

    /// <summary>On its way to another slot.</summary>
    public TweenHandle sliding;

    public override void SetBlockData(ConstructorBlockAsset data)
    {
        base.SetBlockData(data);
        renderer.Sprite = data.blockSprite;
    }

    /// <summary>Keeps its form and gives its picture this diagonal.</summary>
    public void FitBlockWithinDiameter(float diameter)
    {
        Vector2 drawn = renderer.PreferredSize;
        if (drawn.Y > 0) renderer.RectTransform.Size = drawn * (diameter / drawn.Length());
    }
}
