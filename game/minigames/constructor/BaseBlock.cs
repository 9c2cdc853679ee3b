namespace Mollips.ConstructorMinigame;

/// <summary>A block, be it in the world or as a picture in the strip. Its turn comes along from one to the other.</summary>
public abstract class BaseBlock : Component
{
    /// <summary>How it was turned when it was last picked up or put away.</summary>
    public Quaternion savedRotation = Quaternion.Identity;

    public ConstructorBlockAsset BlockData { get; private set; } = null!;

    public BlockType Type => BlockData.Type;

    public Sprite? GetOutlineSprite() => BlockData.outlineSprite;

    public int GetShapeRepetitionRotation() => BlockData.ShapeRepetitionRotation;

    public virtual void SetBlockData(ConstructorBlockAsset data) => BlockData = data;

    public void RefreshSavedRotation() => savedRotation = Transform.LocalRotation;

    public void CopyBlockData(BaseBlock otherBlock)
    {
        SetBlockData(otherBlock.BlockData);
        savedRotation = otherBlock.savedRotation;
        Transform.LocalRotation = savedRotation;
    }
}
