namespace Mollips;

/// <summary>Hangs what hangs from the ceiling of a room below the buttons, or leaves it out in windows that have no room for it.</summary>
public sealed class HangingsFitter : Component
{
    protected override void Start()
    {
        ViewShape.Changed += Fit;
        Fit();
    }

    protected override void OnDestroyed() => ViewShape.Changed -= Fit;

    void Fit()
    {
        const float Highest = 8.8f, Lowest = 6.7f, ButtonsAndThings = 4.55f;
        if (Camera.Main is not { } camera) return;
        float height = camera.View.Max.Y - ButtonsAndThings;
        Owner.SetActive(height >= Lowest);
        Transform.LocalPosition = new Vector3(0, MathF.Min(height, Highest), 0);
    }
}
