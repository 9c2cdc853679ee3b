using Engine;

namespace Mollips;

/// <content>A tap tickles it.</content>
public abstract partial class GrownAnimal : IClickable
{
    static readonly string[] joys = ["jump/bodyFrontJump01", "idle/bodyFrontLoveQA", "idle/bodyLeftIdle04"];

    public virtual void OnClickStart(Vector3 touchPos) { }

    public void OnClickContinue(Vector3 touchPos) { }

    /// <summary>It answers always, and leaves what it was about to do unless an item holds it.</summary>
    public void OnClickEnd(Vector3 touchPos)
    {
        SoundManager.PlayRandom(Transform, pickUpSounds);
        if (behaviourState != ANIMAL_BEHAVIOUR_STATE.AI || interactingItem is not null) return;
        if (bodyState is ANIMAL_BODY_STATE.Idle or ANIMAL_BODY_STATE.Moving) GetInterrupted(instant: true, Rejoice);
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    void Rejoice() => IdleInPlace(loop: false, idlingDuration: 0, callback: null, begin: Chance.Pick(joys));
}
