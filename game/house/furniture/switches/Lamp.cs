namespace Mollips;

/// <summary>A lamp that creatures and taps switch.</summary>
public sealed class Lamp : SwitchedItem, IClickable
{
    /// <summary>What a creature says to it.</summary>
    public SoundItem[] animalSFXs = [];

    protected override bool IsOnAtFirst => true;

    protected override float SwitchPoint => 0.35f;

    public override void ChangeLampState(bool playAnimalSound)
    {
        base.ChangeLampState(playAnimalSound);
        if (playAnimalSound) SoundManager.PlayRandom(Transform, animalSFXs);
    }

    public override int GetPriority() => 51;

    protected override void OnTap() => ClickInteraction();

    protected override void BeginPoke(GrownAnimal animal) =>
        animal.PlayAnimation("emotions/facePositive02", loop: true, AnimationTrack.TrackFace);

    protected override void EndPoke(GrownAnimal animal) =>
        animal.PlayAnimation("emotions/faceEmpty01", loop: true, AnimationTrack.TrackFace);

    /// <summary>The player switches it.</summary>
    void ClickInteraction() => ChangeLampState(playAnimalSound: false);
}
