namespace Mollips.PetsRacing;

/// <summary>A small pinwheel on a platform. Four of them turn the wheel of boosters.</summary>
public sealed class BoosterTokenItem : Component
{
    const float TimeToGo = 0.2f;

    public required SpriteRenderer renderer;
    public required SoundItem pickUpSound;

    /// <summary>Where it is counted.</summary>
    public BoosterController controller = null!;

    Platform? currentPlatform;
    bool collected;

    public void SetPlatform(Platform platform)
    {
        currentPlatform = platform;
        platform.itemOnPlatform = Owner;
        RaceDrawing.SetOrder(Owner, platform.GetLayer());
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (collected || other.Owner.Get<PlayerMollip>() is not { } player || player.currentPlatform != currentPlatform) return;
        collected = true;
        SoundManager.Play(pickUpSound);
        GameManager.Instance!.racingUI.VisualItemMove(
            renderer.Sprite, Transform.Position, controller.GetBoosterProgressBarTransform(), controller.CollectBoosterToken);
        Tween.Scale(Transform, 0, TimeToGo);
        Owner.Destroy(after: TimeToGo);
    }
}
