namespace Mollips;

/// <summary>One drawing of the whiteboard, and where it hangs.</summary>
public sealed class WhiteboardSpriteSO : DataAsset
{
    public required Sprite sprite;
    public Vector3 positionOffset;
}
