using Engine;

namespace Mollips;

/// <summary>A lamp that creatures and taps switch.</summary>
public sealed class Lamp : SwitchedItem, IClickable
{
    /// <summary>What a creature says to it.</summary>
    public SoundItem[] animalSFXs = [];

    readonly TapTracker tap = new();

    protected override bool IsOnAtFirst => true;

    protected override float SwitchPoint => 0.35f;

    /// <summary>The player switches it.</summary>
    public void ClickInteraction() => ChangeLampState(playAnimalSound: false);

    public override void ChangeLampState(bool playAnimalSound)
    {
        base.ChangeLampState(playAnimalSound);
        if (playAnimalSound) SoundManager.PlayRandom(Transform, animalSFXs);
    }

    public void OnClickStart(Vector3 touchPos) => tap.Begin(touchPos);

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap) ClickInteraction();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public int GetPriority() => 51;

    protected override void BeginPoke(GrownAnimal animal) =>
        animal.PlayAnimation("emotions/facePositive02", loop: true, AnimationTrack.TrackFace);

    protected override void EndPoke(GrownAnimal animal) =>
        animal.PlayAnimation("emotions/faceEmpty01", loop: true, AnimationTrack.TrackFace);
}
