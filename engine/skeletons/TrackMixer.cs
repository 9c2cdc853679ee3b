namespace Engine;

/// <summary>Lays the entries of one track over each other where one fades into the next or shows only in part.</summary>
sealed class TrackMixer(SkeletonData data)
{
    readonly int turnable = data.Bones.Length * 4;

    /// <summary>What the lower tracks show, for each value that an entry of this track has changed.</summary>
    readonly Vector2[] below = new Vector2[data.Rest.Length];

    /// <summary>Which entry has changed a value last; they are counted on from track to track.</summary>
    readonly int[] laidBy = new int[data.Rest.Length];
    readonly int[] touched = new int[data.Rest.Length];
    int touchedCount, first, current;

    /// <summary>A new track: what the pose shows now comes from the tracks below.</summary>
    public void Begin()
    {
        touchedCount = 0;
        first = current + 1;
    }

    /// <summary>The next entry, from the oldest to the one that plays.</summary>
    /// <param name="isMirrored">The figure has turned round since: what it did with one arm, the other one goes on with.</param>
    public void Lay(TrackEntry entry, SkeletonPose pose, bool isMirrored)
    {
        current++;
        float mix = entry.Mix;
        if (entry.Animation is { } animation)
        {
            float time = entry.AnimationTime;
            for (int i = 0; i < animation.Channels.Length; i++)
            {
                SkeletonAnimation.Channel channel = animation.Channels[i];
                int value = isMirrored ? data.Mirror(channel.Value) : channel.Value;
                if (laidBy[value] < first)
                {
                    touched[touchedCount++] = value;
                    below[value] = pose.Get(value);
                }

                laidBy[value] = current;
                Vector2 own = animation.At(channel.First, ref entry.Keys[i], time);
                if (isMirrored && IsSideways(value)) own.X = -own.X;
                Move(entry, pose, value, entry.Alpha == 1 ? own : Vector2.Lerp(below[value], own, entry.Alpha), mix);
            }
        }

        for (int i = 0; i < touchedCount; i++)
        {
            if (laidBy[touched[i]] != current) Move(entry, pose, touched[i], below[touched[i]], mix);
        }
    }

    /// <summary>Whether a value has to change its sign in a mirror.</summary>
    bool IsSideways(int value) =>
        value < turnable && (value & 3) is SkeletonData.Value.Move or SkeletonData.Value.Rotation && data.Twins[value >> 2] >= 0;

    void Move(TrackEntry entry, SkeletonPose pose, int value, Vector2 to, float mix)
    {
        if (mix < 1)
        {
            Vector2 from = pose.Get(value);
            if (value < turnable && (value & 3) == SkeletonData.Value.Rotation) to.X = from.X + Way(entry, value >> 2, to.X - from.X);
            to = Vector2.Lerp(from, to, mix);
        }

        pose.Set(value, to);
    }

    /// <summary>
    /// Limbs take the short way. Later they keep to that side, also when an animation goes on from 360 degrees to 0: they would jump.
    /// </summary>
    float Way(TrackEntry entry, int bone, float degrees)
    {
        if (entry.Ways is null)
        {
            entry.Ways = new float[data.Bones.Length];
            Array.Fill(entry.Ways, float.NaN);
        }

        ref float way = ref entry.Ways[bone];
        float before = float.IsNaN(way) ? 0 : way;
        return way = degrees + (360 * MathF.Round((before - degrees) / 360));
    }
}
