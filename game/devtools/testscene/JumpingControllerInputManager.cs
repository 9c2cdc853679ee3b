namespace Mollips;

/// <summary>Lets a creature jump wherever the pointer is pressed.</summary>
public sealed class JumpingControllerInputManager : Component
{
    /// <summary>Follows the pointer.</summary>
    public required Transform debugCircle { get; init; }

    public required JumpingController controller { get; init; }

    protected override void Start() => controller.Init();

    protected override void Update()
    {
        debugCircle.Position = Camera.Main!.FromScreen(Input.Pointer.Position.At(0)) with { Z = -1 };
        if (!Input.Pointer.IsPressed || controller.isJumping) return;
        controller.JumpToDynamic(
            debugCircle.Position, speed: 10, JumpLandingType.Any, jumpInLocalSpace: false, onJumpEnd: null,
            onGroundHit: static () => Log.Info("groundHit"), instantStart: false);
    }
}
