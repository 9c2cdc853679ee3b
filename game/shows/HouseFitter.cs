namespace Mollips.Shows;

/// <summary>Fills high windows: the stage stands higher and nearer, more rows look on, and more cloth hangs over it.</summary>
public sealed class HouseFitter : Component
{
    const float Stalls = 400, StageSize = 1.3f, SkySize = 1.18f;

    public required RectTransform house, sky;
    public required Transform stage;

    /// <summary>The rows and the cloth.</summary>
    public required SceneObject[] onlyInHigh;

    Vector2 usualSky;
    bool? isHigh;

    protected override void Wake()
    {
        usualSky = sky.AnchoredPosition;
        LateUpdate();
    }

    protected override void LateUpdate()
    {
        Vector2 window = Owner.RectTransform.Size;
        bool high = ViewShape.IsHigh(window);
        if (high == isHigh) return;
        isHigh = high;
        house.Stretch(bottom: high ? Stalls : 0);
        stage.LocalScale = new Vector3(high ? StageSize : 1);
        sky.LocalScale = new Vector3(high ? SkySize : 1);
        sky.AnchoredPosition = high ? (usualSky * SkySize) - new Vector2(0, 190) : usualSky;
        foreach (SceneObject part in onlyInHigh) part.SetActive(high);
    }
}
