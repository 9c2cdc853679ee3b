namespace Mollips.PetsRacing;

/// <summary>
/// Keeps the player's runner equally far from the left edge of any window, but never beyond the middle: wider ones show more of what is
/// ahead.
/// </summary>
public sealed class CameraOffset : Component
{
    /// <summary>There the middle of the view is so far ahead of the runner.</summary>
    const float LookAhead = 1.9f;

    /// <summary>Half the width of the view in the usual window.</summary>
    static readonly float defaultExtents = 8.887916f;

    VirtualCamera vCam = null!;
    float screenWidth;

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

        // By how much the view is narrower than usual, on either side.
        float offset = defaultExtents - Camera.Main!.Extents().X;
        vCam.Framing!.Offset = new Vector3(MathF.Max(LookAhead - offset, 0), 0, 0);
    }
}
