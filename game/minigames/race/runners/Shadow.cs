namespace Mollips.PetsRacing;

/// <summary>The shadow of a runner, which stays on the floor while the runner is in the air.</summary>
public sealed class Shadow : Component
{
    const float FadeTime = 0.2f;

    public required SpriteRenderer shadow;

    TweenHandle fading;

    public void ShowShadow(bool show)
    {
        fading.Cancel();
        fading = Tween.Alpha(shadow, show ? 1 : 0, FadeTime);
    }

    /// <param name="height">Of the runner above the floor, in the runner's own units.</param>
    public void SetHeight(float height)
    {
        const float Fading = 0.03f;
        shadow.Transform.LocalPosition = shadow.Transform.LocalPosition with { Y = -height };
        shadow.Transform.LocalScale = new Vector3((1 - MathF.Min(height * Fading, 0.6f)) / CreatureParts.AdultSize);
    }
}
