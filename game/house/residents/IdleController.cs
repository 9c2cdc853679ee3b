using Quillotar.Utils.Debug;

namespace Mollips;

/// <summary>Lets a creature stand about, and chooses what it does meanwhile.</summary>
public sealed class IdleController(GrownAnimal animal)
{
    /// <summary>By the side it faces: else its tail would change sides.</summary>
    static readonly string[] idlesLeft = ["idle/bodyLeftIdle01", "idle/bodyLeftIdle02", "idle/bodyLeftIdle03", "idle/bodyLeftIdle04"],
        idlesRight =
            ["idle/bodyFrontIdle01", "idle/bodyFrontIdle02", "idle/bodyFrontIdle03", "idle/bodyRightIdle01", "idle/bodyRightIdle02"];

    /// <summary>Seconds that are left.</summary>
    float timer;

    public void Update()
    {
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Idle) timer -= Time.Delta;
    }

    /// <summary>It stays for so many seconds more, if it did not mean to stay longer.</summary>
    public void Stay(float seconds) => timer = MathF.Max(timer, seconds);

    /// <summary>Stands for at least so many seconds, until the idle that plays then has ended.</summary>
    /// <param name="callback">Whether it was left in peace.</param>
    /// <param name="begin">An animation that leads into it.</param>
    public void Begin(bool loop, float idlingDuration, Action<bool>? callback, bool canPlaySpecialAnim, string? begin)
    {
        timer = idlingDuration;
        if (!FinishStop()) PlayIdle();

        // Who has just dug its heels in teeters first.
        bool FinishStop()
        {
            TrackEntry? playing = animal.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody);
            if (playing is not { IsComplete: false } || playing != animal.movementController.LastStop) return false;
            playing.TimeScale = 1;
            animal.FinishAnimation(AnimationTrack.TrackBody, GoOn);
            return true;
        }

        void PlayIdle()
        {
            if (begin is not null)
            {
                animal.PlayAnimation(begin, loop: false, AnimationTrack.TrackBody, GoOn);
                begin = null;
                return;
            }

            if (canPlaySpecialAnim && animal is Adult && SDKDebug.IsConsoleOpen && Chance.Range(0, 10) == 0)
            {
                canPlaySpecialAnim = false;
                animal.PlayAnimation("idle/bodyFrontLoveQA", loop: false, AnimationTrack.TrackBody, GoOn);
                return;
            }

            string last = animal.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName ?? "", next;
            do next = Chance.Pick(animal.facingDirection == Direction.Left ? idlesLeft : idlesRight);
            while (next == last);
            animal.PlayAnimation(next, loop, AnimationTrack.TrackBody, GoOn);
        }

        void GoOn()
        {
            if (animal.bodyState != GrownAnimal.ANIMAL_BODY_STATE.Idle)
            {
                callback?.Invoke(false);
            }
            else if (timer > 0)
            {
                PlayIdle();
            }
            else
            {
                animal.ChangeBodyState(GrownAnimal.ANIMAL_BODY_STATE.None);
                callback?.Invoke(true);
            }
        }
    }
}
