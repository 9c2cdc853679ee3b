namespace Engine;

/// <summary>Named groups of sounds and the values, in decibels, that they follow. A change acts on what plays already.</summary>
public sealed class MixingDesk(params SoundGroup[] groups)
{
    /// <summary>At this many decibels nothing is heard any more; no value goes below.</summary>
    public const float Silence = -80;

    /// <summary>The first group of that name.</summary>
    public SoundGroup? Group(string name) => Array.Find(groups, group => group.Name == name);

    public float Get(string value) => Array.Find(groups, group => group.Follows == value)?.Decibels ?? 0;

    public void Set(string value, float decibels)
    {
        foreach (SoundGroup group in groups)
        {
            if (group.Follows == value) group.SetDecibels(decibels > Silence ? decibels : Silence);
        }
    }
}
