namespace Mollips;

/// <summary>
/// Lets a part of the house reach the upper edge of the view in windows that are higher than planned: it is stretched from one height of
/// its parent to another.
/// </summary>
public sealed class ViewFitter : Component
{
    const float Beyond = 0.1f;

    /// <summary>The height that stays, and the one that follows the view.</summary>
    public required float From, To;

    protected override void Start()
    {
        ViewShape.Changed += Fit;
        Fit();
    }

    protected override void OnDestroyed() => ViewShape.Changed -= Fit;

    void Fit()
    {
        if (Camera.Main is not { } camera) return;
        float parent = Transform.Parent?.Position.Y ?? 0;
        float top = MathF.Max(To, camera.View.Max.Y - parent);
        float stretch = (top + Beyond - From) / (To - From);
        Transform.LocalScale = new Vector3(1, stretch, 1);
        Transform.LocalPosition = new Vector3(0, From * (1 - stretch), 0);
    }
}
