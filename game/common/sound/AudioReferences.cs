namespace Mollips;

/// <summary>Clips by name, for whoever plays a sound without the <see cref="SoundManager"/>.</summary>
public sealed class AudioReferences : DataAsset
{
    public List<DisplayKVP<Clip>> audioDictionary = [];

    string[]? keys;

    /// <summary>The list of names may have changed.</summary>
    public static event Action? ValuesUpdated;

    public static AudioReferences? Instance { get => field.Living(); private set; }

    public string[] Keys => keys ??= ReadKeys();

    public bool ReferenceExists(string key) => Instance?.audioDictionary.Exists(entry => entry.Key == key) ?? false;

    public Clip? GetAudioClip(string key) => Instance?.audioDictionary.Find(entry => entry.Key == key)?.Value;

    /// <summary>To be called when entries have come or gone.</summary>
    public void Refresh()
    {
        if (Instance is null) return;
        keys = ReadKeys();
        ValuesUpdated?.Invoke();
    }

    protected override void OnEnabled() => Initialize();

    void Initialize()
    {
        if (Instance is not null && Instance != this)
        {
            Log.Error("AudioReferences - Tried to create multiple audio reference managers.");
            DestroyNow();
            return;
        }

        Instance = this;
        Refresh();
    }

    string[] ReadKeys() => [.. (Instance ?? this).audioDictionary.Select(static entry => entry.Key)];
}
