namespace Engine;

public static partial class Resources
{
    static readonly Lazy<IReadOnlyDictionary<string, Clip>> clips = new(ReadClips);

    /// <summary>All sounds by name.</summary>
    public static IReadOnlyDictionary<string, Clip> Clips => clips.Value;

    /// <summary>A sound by the name of its recipe; "coin_pick_1" is its first take, "coin_pick" any of them.</summary>
    public static Clip? Clip(string name) => Clips.GetValueOrDefault(name) ?? ReportMissing<Clip>("sound", name);

    /// <summary>Unpacks all short sounds, so that none costs a frame when it is first heard. It takes a second or two.</summary>
    public static void UnpackSounds()
    {
        foreach (Clip clip in Clips.Values)
        {
            if (clip is { IsShort: true, Takes.Count: 0 }) clip.Unpack();
        }
    }

    static IReadOnlyDictionary<string, Clip> ReadClips()
    {
        try
        {
            return SoundPack.Read(Path.Combine(Folder, "sound", SoundPack.FileName));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The game stays silent: {e.Message}");
            return new Dictionary<string, Clip>();
        }
    }
}
