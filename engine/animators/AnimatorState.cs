namespace Engine;

/// <summary>What an animator does at a time.</summary>
sealed record AnimatorState(string Name, Motion? Motion)
{
    public readonly List<Way> Ways = [];

    public IReadOnlyList<Track> Tracks => Motion?.Tracks ?? [];

    public Track? TrackOf(string child, Animated what) => Tracks.FirstOrDefault(track => track.Child == child && track.What == what);
}
