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

    Clip? clip;
    float lastPlayTime;

    /// <summary>The last choice of its list.</summary>
    bool isLastChoice;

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

    /// <summary>One of them at random, but not the last one again; none of an empty list.</summary>
    public static SoundItem? Choose(IReadOnlyList<SoundItem> items)
    {
        if (items.Count == 0) return null;
        int last = items.Count - 1;
        while (last >= 0 && !items[last].isLastChoice) last--;
        SoundItem choice = items[last < 0 ? Chance.Range(0, items.Count) : (last + Chance.Range(1, items.Count)) % items.Count];
        if (last >= 0) items[last].isLastChoice = false;
        choice.isLastChoice = true;
        return choice;
    }

    /// <summary>A clock that lies behind the last time has begun anew.</summary>
    public bool CanPlay() => Time.Now < lastPlayTime || minDelay <= Time.Now - lastPlayTime;

    public void SetPlayed() => lastPlayTime = Time.Now;
}
