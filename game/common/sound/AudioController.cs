namespace Mollips;

/// <summary>Plays the clips of <see cref="AudioReferences"/> once: for everybody, from an object, or from a place.</summary>
public sealed class AudioController : Component
{
    /// <summary>Seconds from one look for sources that are gone to the next.</summary>
    const float CLEANUP_TIME = 60;

    /// <summary>The first one is the camera's.</summary>
    static List<SoundSource> audioSources = [];

    float cleanupTimer;

    static AudioController? Instance { get => field.Living(); set; }

    public static void PlayOneShotGlobal(string key)
    {
        if (!CheckAudioReference(key)) return;

        // Each scene has a camera of its own.
        if (audioSources.Count == 0 || audioSources[0] == null) FindCamera();
        if (audioSources.Count > 0) Play(audioSources[0], key);
    }

    /// <summary>An object that has not played yet gets a source of its own.</summary>
    public static void PlayOneShotFromObject(SceneObject audioSourceObject, string key)
    {
        if (!CheckAudioReference(key)) return;
        SoundSource? source = audioSources.Find(source => source != null && source.Owner == audioSourceObject);
        if (source is null) audioSources.Add(source = audioSourceObject.Add<SoundSource>());
        Play(source, key);
    }

    public static void PlayOneShotFromPosition(Vector3 position, Clip clip)
    {
        SceneObject place = new("sound");
        place.Transform.Position = position;
        place.Add(new SoundSource { SpatialBlend = 1 }).PlayOneShot(clip);
        place.Destroy(clip.Length + 0.1f);
    }

    protected override void Wake()
    {
        if (Instance is null) Instance = this;
        else Destroy();
    }

    protected override void Start()
    {
        FindCamera();
        cleanupTimer = 0;
    }

    protected override void LateUpdate()
    {
        cleanupTimer += Time.Delta;
        if (cleanupTimer <= CLEANUP_TIME) return;
        CleanList();
        cleanupTimer = 0;
    }

    static bool CheckAudioReference(string key)
    {
        if (AudioReferences.Instance?.ReferenceExists(key) == true) return true;
        Log.Error("AudioController - Reference does not exist. Key: " + key);
        return false;
    }

    static void FindCamera() =>
        audioSources = Camera.Main is { } camera ? [camera.Get<SoundSource>() ?? camera.Owner.Add<SoundSource>()] : [];

    static void Play(SoundSource source, string key) => source.PlayOneShot(AudioReferences.Instance!.GetAudioClip(key)!);

    void CleanList()
    {
        for (int i = audioSources.Count - 1; i > 0; i--)
        {
            if (audioSources[i] == null) audioSources.RemoveAt(i);
        }
    }
}
