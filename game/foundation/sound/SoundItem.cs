using Engine;

namespace Mollips;

/// <summary>A sound as the thing that makes it knows it: its name in the registry, and what it follows.</summary>
public sealed class SoundItem
{
    public string name = "";

    /// <summary>Wins over any group that a caller passes. Without one the sound escapes the player's sliders.</summary>
    public SoundGroup? group;

    /// <summary>Finds the registry's entry again when its key has been renamed.</summary>
    public string guid = "";

    /// <summary>Least seconds between two plays through the operations that check it.</summary>
    public float minDelay;
    public Clip? clip;
    public float lastPlayTime;

    public Clip? Clip
    {
        get
        {
            if (clip is not null) return clip;
            clip = SoundManagerData.GetClip(name);
            if (clip is null && SoundManagerData.GetName(guid) is not "" and string newName)
            {
                name = newName;
                clip = SoundManagerData.GetClip(name);
            }

            return clip;
        }
    }

    public bool CanPlay() => minDelay <= Time.Now - lastPlayTime;

    public void SetPlayed() => lastPlayTime = Time.Now;
}
