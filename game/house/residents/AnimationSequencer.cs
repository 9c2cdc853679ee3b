namespace Mollips.AnimationSequencing;

/// <summary>Plays animation sequences on creatures, one at a time on each.</summary>
public static class AnimationSequencer
{
    static readonly Dictionary<string, Performance> activeSequences = [];

    /// <param name="onProgress">Told the number of the step and how much of it has passed.</param>
    public static void PlaySequence(GrownAnimal animal, AnimationSequenceAsset asset, Action? onComplete = null,
        Action<int, float>? onProgress = null)
    {
        Stop(animal);
        Performance performance = new(animal, asset, onComplete, onProgress);
        activeSequences[animal.GetAnimalKey()] = performance;
        performance.Play(0);
    }

    /// <summary>Takes off what later steps would have taken off, and stops the sounds. The running animation goes on.</summary>
    public static void Stop(GrownAnimal animal)
    {
        if (activeSequences.Remove(animal.GetAnimalKey(), out Performance? performance)) performance.CleanUp();
    }

    sealed class Performance(GrownAnimal animal, AnimationSequenceAsset asset, Action? onComplete, Action<int, float>? onProgress)
    {
        SoundObject? soundObject;
        Routine? periodicSoundRoutine;

        bool IsActive => activeSequences.GetValueOrDefault(animal.GetAnimalKey()) == this;

        public void Play(int index)
        {
            if (!IsActive) return;
            if (index >= asset.sequence.Count)
            {
                activeSequences.Remove(animal.GetAnimalKey());
                onComplete?.Invoke();
                return;
            }

            AnimationSequenceAsset.AnimationSequenceSet step = asset.sequence[index];
            bool isEventDue = true;
            if (step.bodyAnimation is { } body)
            {
                animal.PlayAnimation(body.Name, loop: false, AnimationTrack.TrackBody, () => Play(index + 1), Progress);
            }

            if (step.facialAnimation is { } face) animal.PlayAnimation(face.Name, loop: false, AnimationTrack.TrackFace);
            PlaySound(step);

            void Progress(float progress)
            {
                if (!IsActive) return;
                if (isEventDue && progress > step.eventProgress)
                {
                    isEventDue = false;
                    Attach(step);
                }

                onProgress?.Invoke(index, progress);
            }
        }

        public void CleanUp()
        {
            foreach (AnimationSequenceAsset.AnimationSequenceSet step in asset.sequence)
            {
                if (step.Command == "!Attach") Attach(step);
            }

            StopSounds();
        }

        void Attach(AnimationSequenceAsset.AnimationSequenceSet step)
        {
            if (step.Attachment is not { } attachment) return;
            if (step.Command == "Attach") animal.ActivateAttachment(attachment);
            else if (step.Command == "!Attach") animal.DeactivateAttachment(attachment);
        }

        void PlaySound(AnimationSequenceAsset.AnimationSequenceSet step)
        {
            switch (step.Command)
            {
                case "LoopSound":
                    StopSounds();
                    soundObject = SoundManager.Play(animal.Transform, step.SFX, loop: true);
                    break;
                case "LoopSoundPeriod":
                    StopSounds();
                    if (step.Period is { } period) periodicSoundRoutine = animal.Run(Repeat(step.SFX, period));
                    else Log.Error($"A sound can't be repeated without a number of seconds: \"{step.eventString}\"");
                    break;
                case "!Sound":
                    StopSounds();
                    break;
                default:
                    if (step.SFX is not { Clip: not null, name: not "no-sound" }) return;
                    StopSounds();
                    soundObject = SoundManager.Play(animal.Transform, step.SFX);
                    break;
            }
        }

        IEnumerator<Wait> Repeat(SoundItem? sound, float period)
        {
            while (true)
            {
                if (soundObject != null) soundObject.Stop();
                soundObject = SoundManager.Play(animal.Transform, sound);
                yield return Wait.Seconds(period);
            }
        }

        void StopSounds()
        {
            if (soundObject != null) soundObject.Stop();
            periodicSoundRoutine?.Stop();
        }
    }
}
