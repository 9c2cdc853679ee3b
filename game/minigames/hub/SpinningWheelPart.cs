namespace Mollips;

/// <summary>A sector of the reward wheel with the picture of what it gives.</summary>
public sealed class SpinningWheelPart : Component
{
    public required RectTransform indicatorTransform;
    public required Image indicatorImage;

    /// <summary>A whole disc, of which only the sector shows.</summary>
    public required Image wheelImage;

    /// <summary>The spoke at its far edge: the next sector would cover one that lay below both.</summary>
    public Transform? endSpoke;
    public WheelPartData? partData;

    /// <param name="startAmount">Where it begins: the share of the circle clockwise from the top.</param>
    public void InitData(WheelPartData partData, float startAmount)
    {
        this.partData = partData;
        Transform.LocalAngle = startAmount * -360;
        endSpoke?.LocalAngle = partData.amount * -360;
        wheelImage.FillAmount = partData.amount;
        wheelImage.Colour = partData.color;
        indicatorImage.Sprite = partData.sprite;
        (float x, float y) = MathF.SinCos(MathF.PI * partData.amount);
        indicatorTransform.LocalPosition = new Vector3(x, y, 0) * partData.positionOffset;
        indicatorTransform.LocalAngle = startAmount * 360;
        indicatorTransform.Size = indicatorImage.PreferredSize * partData.scaleFactor;
    }
}
