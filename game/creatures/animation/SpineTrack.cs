namespace Mollips;

/// <summary>What a controller remembers of one track: its speed, which every animation set through the controller takes.</summary>
public sealed class SpineTrack(int index)
{
    public int index = index;

    float timeScale = 1;
    TrackEntry? track;

    public void setAnimation(TrackEntry entry)
    {
        track = entry;
        entry.TimeScale = timeScale;
    }

    public void pause()
    {
        if (track is not null) track.TimeScale = 0;
    }

    public void continueT()
    {
        if (track is not null) track.TimeScale = timeScale;
    }

    public void setTimeScale(float t)
    {
        timeScale = t;
        continueT();
    }
}
