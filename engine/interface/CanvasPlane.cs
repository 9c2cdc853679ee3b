namespace Engine;

/// <summary>Where a canvas lies.</summary>
public enum CanvasPlane
{
    /// <summary>
    /// In the world, right in front of the main camera, whose view it fills. Things of the world may stand among its elements.
    /// </summary>
    Camera,

    /// <summary>Above all cameras.</summary>
    Overlay,

    /// <summary>Above all cameras, one unit for one screen point whatever the window's size.</summary>
    UnscaledOverlay,
}
