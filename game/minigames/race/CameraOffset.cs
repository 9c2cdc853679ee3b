namespace Mollips.PetsRacing;

/// <summary>
/// Keeps the player's runner equally far from the left edge of any window, but never beyond the middle: wider ones show more of what is
/// ahead. High ones show more river bank, so that there are platforms enough to choose from.
/// </summary>
public sealed class CameraOffset : Component
{
    /// <summary>Half the height of the river with its banks.</summary>
    public const float RiverHeight = 5;

    /// <summary>Half the width that shows the next platforms, and half the height up to which the meadows are drawn.</summary>
    const float LeastWidth = 5, MostHeight = 13;

    /// <summary>There the middle of the view is so far ahead of the runner.</summary>
    const float LookAhead = 1.9f;

    /// <summary>Half the width of the view in the usual window.</summary>
    static readonly float defaultExtents = 8.887916f;

    VirtualCamera vCam = null!;
    float screenWidth;

    /// <summary>Half the height of the view in this window.</summary>
    public static float ViewHeight => Math.Clamp(LeastWidth / Screen.Aspect, RiverHeight, MostHeight);

    protected override void Wake()
    {
        vCam = Get<VirtualCamera>()!;
        SetUpCameraOffset();
    }

    protected override void Update()
    {
        if (screenWidth != Screen.Width) SetUpCameraOffset();
    }

    void SetUpCameraOffset()
    {
        screenWidth = Screen.Width;
        vCam.Size = ViewHeight;

        // By how much the view is narrower than usual, on either side.
        float offset = defaultExtents - (ViewHeight * Screen.Aspect);
        vCam.Framing!.Offset = new Vector3(MathF.Max(LookAhead - offset, 0), 0, 0);
    }
}
