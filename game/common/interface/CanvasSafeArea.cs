namespace Mollips;

/// <summary>Knows what part of the screen nothing covers.</summary>
public sealed class CanvasSafeArea : Component
{
    const float IOS_SAFE_AREA_TOP_MARGIN = 54, IOS_SAFE_AREA_BOTTOM_MARGIN = 9;

    public RectTransform? SafeAreaRect, borderLeft, borderRight;
    public Rect lastSafeArea;
    public Canvas? canvas;

    public static CanvasSafeArea? Instance { get => field.Living(); private set; }

    /// <summary>Width in screen points of what is cut out of the left or right edge.</summary>
    public static float GetNotchSize(bool isRightNotch)
    {
        if (Screen.Height > Screen.Width) return 0;
        float x = Screen.SafeArea.X;
        if (IsIOSCondition.GetValue())
        {
            if (isRightNotch) return x != 0 ? IOS_SAFE_AREA_BOTTOM_MARGIN : 0;
            return MathF.Max(0, MathF.Abs(x) - IOS_SAFE_AREA_TOP_MARGIN);
        }

        return isRightNotch ? 0 : MathF.Abs(x);
    }

    public Vector2 GetCameraExtentsWithSafeArea(Camera camera) => CameraExtentions.Extents(camera);

    protected override void Wake()
    {
        canvas = Owner.GetInParents<Canvas>();
        if (Instance is null) Instance = this;
        else Destroy();
    }
}
