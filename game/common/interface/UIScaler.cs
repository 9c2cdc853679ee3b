namespace Mollips;

/// <summary>Keeps the whole interface on the screen: narrow windows fit its width, wide ones its height.</summary>
public sealed class UIScaler : Component
{
    const float NarrowAspect = 1.5f;

    public required Canvas scaler;

    protected override void Wake() => Update();

    protected override void Update()
    {
        if (Camera.Main is { } camera) scaler.Match = camera.Aspect <= NarrowAspect ? 0 : 1;
    }
}
