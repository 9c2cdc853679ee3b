namespace Mollips;

/// <summary>Lets a creature jump onto something.</summary>
public sealed class JumpAction : WayAction
{
    public float time = -1, height = -1;

    public override void Begin(Action? onComplete, Action<float>? onProgress) => JumpOnObject();

    void JumpOnObject()
    {
        if (animal == null) return;
        startPos = animal.Transform.Position;
        progress = 0;
        animal.Jump((targetObject == null ? startPos : targetObject.Position) + targetOffset, time, height, instantStart: false,
            JumpLandingType.Instant, null, null, "M2-pet-jump-from floor", "M2-pet-land-on-floor");
    }
}
