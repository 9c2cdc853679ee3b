namespace Mollips;

/// <summary>A screen planned for the whole width of a usual window: in a narrower one, all on it is so much smaller.</summary>
public sealed class FullWidth : Component
{
    const float Planned = 1600;

    protected override void Wake() => LateUpdate();

    protected override void LateUpdate()
    {
        float scale = MathF.Min(1, ((RectTransform)Transform.Parent!).Size.X / Planned);
        if (Transform.LocalScale.X != scale) CloseUp.Cover(Owner.RectTransform, scale);
    }
}
