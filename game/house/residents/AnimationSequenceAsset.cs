using System.Globalization;

namespace Mollips.AnimationSequencing;

/// <summary>A little story for one creature, told in steps.</summary>
public sealed class AnimationSequenceAsset : DataAsset
{
    public List<AnimationSequenceSet> sequence = [];

    float duration;

    /// <summary>Seconds that all steps take together.</summary>
    public float GetSequenceDuration()
    {
        if (duration == 0) duration = sequence.Sum(step => step.bodyAnimation?.Animation.Duration ?? 0);
        return duration;
    }

    /// <summary>
    /// One step. What its event string asks for comes with the sound at its start ("LoopSound", "LoopSoundPeriod|seconds", "!Sound"),
    /// or when the body's animation has passed a share of its way ("Attach|skin|slot|attachment", "!Attach|skin|slot|attachment").
    /// </summary>
    public sealed record AnimationSequenceSet
    {
        string[]? fields;

        /// <summary>Without one the step never ends.</summary>
        public AnimationReference? bodyAnimation { get; init; }

        public AnimationReference? facialAnimation { get; init; }

        /// <summary>Played once unless the event string says otherwise; one named "no-sound" leaves the last one alone.</summary>
        public SoundItem? SFX { get; init; }

        public float eventProgress { get; init; }

        public string eventString { get; init; } = "";

        internal string Command => Fields[0];

        /// <summary>What "Attach" and "!Attach" are about, if they say so.</summary>
        internal AttachmentData? Attachment => Fields.Length >= 4 ? new AttachmentData(Fields[1], Fields[2], Fields[3]) : null;

        /// <summary>Seconds, or none when the event string has no number.</summary>
        internal float? Period =>
            Fields.Length > 1 && float.TryParse(Fields[1], CultureInfo.InvariantCulture, out float seconds) ? seconds : null;

        string[] Fields => fields ??= eventString.Split('|');
    }
}
