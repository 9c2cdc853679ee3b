using Quillotar;
using Quillotar.Indicators;
using SavedData = Quillotar.SavedData;

namespace Mollips;

/// <summary>
/// Plays every sound of the game: each play is a short-lived object near the listener, on something in the scene or at a place.
/// It also keeps the player's levels for music and sounds.
/// </summary>
public sealed class SoundManager : Component
{
    const string MusicLevelSavedDataString = "Music_Level", SoundsLevelSavedDataString = "Sounds_Level";
    const string MusicVolume = "MusicVolume", SFXVolume = "SFXVolume";

    /// <summary>The level of what is switched off; 80 dB below full.</summary>
    const float Off = 0.0001f;

    public required SoundManagerData manager;
    public required Template audioTemplate;
    public required MixingDesk mainMixer, storyTimeMixer;
    public float soundsVolume = 1, musicVolume = 1;

    SoundSource? cameraSource;
    bool soundsEnabled, musicEnabled;

    /// <summary>Sounds in the scene are at full volume up to the first distance and silent from the second on.</summary>
    float minDistance, maxDistance;

    Curve customRolloff = new(new Curve.Key(0, 1));

    /// <summary>0: the house is heard, 1: the story.</summary>
    float roomForStory;

    public static SoundManager? Instance { get => field.Living(); private set; }

    public SoundManagerData Manager => manager;

    float MusicLevel => musicEnabled ? musicVolume : Off;

    float SoundsLevel => soundsEnabled ? soundsVolume : Off;

    /// <summary>Plays near the listener, unless the item was played too recently.</summary>
    public static SoundObject? Play(SoundItem? item, bool loop = false, SoundGroup? mixerGroup = null, float bpm = -1,
        bool mono = true, Action? onStop = null)
    {
        if (item is null || !item.CanPlay()) return null;
        SoundObject? sound = LoadSound(item, loop, mixerGroup, bpm, mono, onStop);
        if (sound == null) return null;
        item.SetPlayed();
        sound.PlayLoaded(bpm);
        return sound;
    }

    /// <summary>Plays on something in the scene, and ends with it.</summary>
    public static SoundObject? Play(Transform transform, SoundItem? item, bool loop = false, SoundGroup? mixerGroup = null,
        float bpm = -1, bool mono = true, Action? onStop = null)
    {
        SoundObject? sound = Instance?.Load(item, template => template.Copy(transform.Owner), loop, mixerGroup, mono, onStop);
        sound?.PlayLoaded(bpm);
        return sound;
    }

    public static SoundObject? Play(Vector3 position, SoundItem? item, bool loop = false, SoundGroup? mixerGroup = null,
        float bpm = -1, bool mono = true)
    {
        SoundObject? sound = Instance?.Load(item, template => template.Copy(position), loop, mixerGroup, mono, onStop: null);
        sound?.PlayLoaded(bpm);
        return sound;
    }

    /// <summary>Plays one of them, unless the first was played too recently.</summary>
    public static SoundObject? PlayRandom(IReadOnlyList<SoundItem> items, bool loop = false, SoundGroup? mixerGroup = null,
        float bpm = -1)
    {
        if (items.Count == 0 || !items[0].CanPlay()) return null;
        SoundObject? sound = Play(SoundItem.Choose(items), loop, mixerGroup, bpm);
        items[0].SetPlayed();
        return sound;
    }

    public static SoundObject? PlayRandom(Transform transform, IReadOnlyList<SoundItem> items, bool loop = false,
        SoundGroup? mixerGroup = null, float bpm = -1) => Play(transform, SoundItem.Choose(items), loop, mixerGroup, bpm);

    public static SoundObject? PlayRandom(Vector3 position, IReadOnlyList<SoundItem> items, bool loop = false,
        SoundGroup? mixerGroup = null, float bpm = -1) => Play(position, SoundItem.Choose(items), loop, mixerGroup, bpm);

    public static SoundObject? PlayRandomWithOnStop(Transform transform, IReadOnlyList<SoundItem> items, bool loop = false,
        SoundGroup? mixerGroup = null, float bpm = -1, bool mono = true, Action? onStop = null) =>
        Play(transform, SoundItem.Choose(items), loop, mixerGroup, bpm, mono, onStop);

    public static SoundObject? PlayDelayed(SoundItem? item, float delay = 0, bool loop = false, SoundGroup? mixerGroup = null,
        float bpm = -1, bool mono = true, Action? onStop = null)
    {
        SoundObject? sound = LoadSound(item, loop, mixerGroup, bpm, mono, onStop);
        sound?.PlayLoadedDelayed(delay, bpm);
        return sound;
    }

    /// <summary>Plays the clip once at the listener's own source.</summary>
    /// <param name="onProgress">Told every frame how much of the clip has passed, 0 to 1.</param>
    public void PlayOneShot(SoundItem item, Action? onComplete = null, Action<float>? onProgress = null,
        SoundGroup? mixerGroup = null, bool mono = true)
    {
        if (!HasClip(item, onComplete, onProgress)) return;
        Clip clip = item.Clip!.PickTake();
        if (FindCameraSource() is { } ear)
        {
            ear.Group = item.group ?? mixerGroup;
            ear.SpatialBlend = mono ? 1 : 0;
            ear.PlayOneShot(clip);
        }

        Run(Follow(clip.Length, step: null, onProgress, onComplete));
    }

    public void PlayOneShotRandom(IReadOnlyList<SoundItem> items, Action? onComplete = null, Action<float>? onProgress = null,
        SoundGroup? mixerGroup = null, bool mono = true) =>
        PlayOneShot(SoundItem.Choose(items) ?? new SoundItem(), onComplete, onProgress, mixerGroup, mono);

    /// <summary>Repeats a sound for so many seconds.</summary>
    public void PlaySoundFor(SoundItem item, float duration, Action? onComplete = null, Action<float>? onProgress = null,
        SoundGroup? mixerGroup = null, bool mono = true)
    {
        if (!HasClip(item, onComplete, onProgress)) return;
        SoundObject? sound = LoadSound(item, loop: true, mixerGroup, bpm: -1, mono, onStop: null);
        sound?.PlayLoaded();
        Run(Follow(duration, step: null, onProgress, () =>
        {
            if (sound != null) sound.Stop();
            onComplete?.Invoke();
        }));
    }

    public void ChangePitch(SoundObject obj, float startPitch, float targetPitch, Curve curve, float time,
        Action? onActionComplete = null, Action<float>? onProgress = null) =>
        Change(pitch => obj.pitch = pitch, startPitch, targetPitch, curve, time, onActionComplete, onProgress);

    public void ChangeVolume(SoundObject obj, float startVolume, float targetVolume, Curve curve, float time,
        Action? onActionComplete = null, Action<float>? onProgress = null) =>
        Change(volume => obj.volume = volume, startVolume, targetVolume, curve, time, onActionComplete, onProgress);

    public void EnableMusic(bool enable)
    {
        musicEnabled = enable;
        Log.Info($"ENALBED = {enable}");
        SetLevel(mainMixer, MusicVolume, MusicLevel);
    }

    public void EnableSounds(bool enable)
    {
        soundsEnabled = enable;
        ApplySoundsLevel();
    }

    public void SetMusicVolume(float level)
    {
        musicVolume = level;
        SetLevel(mainMixer, MusicVolume, MusicLevel);
        SavedData.SetDouble(MusicLevelSavedDataString, level);
    }

    public void SetSoundVolume(float level)
    {
        soundsVolume = level;
        ApplySoundsLevel();
        SavedData.SetDouble(SoundsLevelSavedDataString, level);
    }

    public float GetMusicVolume() => musicVolume;

    public float GetSoundVolume() => soundsVolume;

    public MixingDesk GetMainMixer() => mainMixer;

    public MixingDesk GetStoryMixer() => storyTimeMixer;

    /// <summary>Lets the music of the house make room for the sounds of a story, or come back after it, from where it is now.</summary>
    /// <param name="fadeIn">True when a story ends.</param>
    public void SetMixerVolumeStoryTime(float time, bool fadeIn, Action? onFinished = null, Action<float>? onProgress = null)
    {
        float from = roomForStory;
        Run(Follow(time, share => MakeRoomForStory(float.Lerp(from, fadeIn ? 0 : 1, share)), onProgress, onFinished));
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        CalculateSourceDistance();
    }

    protected override void Start()
    {
        IndicatorController music = IndicatorManager.GetController(IndicatorType.Music);
        IndicatorController sounds = IndicatorManager.GetController(IndicatorType.Sounds);
        music.OnValueChanged += EnableMusic;
        sounds.OnValueChanged += EnableSounds;
        musicVolume = (float)SavedData.GetDouble(MusicLevelSavedDataString, 1);
        soundsVolume = (float)SavedData.GetDouble(SoundsLevelSavedDataString, 1);
        EnableMusic(music.Value);
        EnableSounds(sounds.Value);
        Scenes.ActiveChanged += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        Scenes.ActiveChanged -= OnSceneLoaded;
        IndicatorManager.GetController(IndicatorType.Music).OnValueChanged -= EnableMusic;
        IndicatorManager.GetController(IndicatorType.Sounds).OnValueChanged -= EnableSounds;
    }

    /// <summary>Makes a sound near the listener that is ready to play.</summary>
    static SoundObject? LoadSound(SoundItem? item, bool loop, SoundGroup? mixerGroup, float bpm, bool mono,
        Action? onStop) => Instance?.FindCameraSource() is { } ear
            ? Instance.Load(item, template => template.Copy(ear.Owner), loop, mixerGroup, mono, onStop)
            : null;

    static void SetLevel(MixingDesk mixer, string parameter, float level) => mixer.Set(parameter, 20 * MathF.Log10(level));

    void OnSceneLoaded(string from, string to) => CalculateSourceDistance();

    void ApplySoundsLevel()
    {
        SetLevel(mainMixer, SFXVolume, SoundsLevel);
        SetLevel(storyTimeMixer, SFXVolume, SoundsLevel);
        SetLevel(storyTimeMixer, MusicVolume, SoundsLevel);
    }

    /// <summary>All that the camera shows is heard at full volume, what lies beyond soon not at all.</summary>
    void CalculateSourceDistance()
    {
        if (Camera.Main is not { } camera) return;
        float depth = camera.Transform.Position.Z - 4;
        minDistance = new Vector2(camera.Extents().X, depth).Length();
        maxDistance = minDistance + 2;
        customRolloff = new Curve(new Curve.Key(maxDistance, 0), new Curve.Key(minDistance, 1));
    }

    SoundSource? FindCameraSource()
    {
        if (cameraSource == null && Camera.Main is { } camera)
        {
            cameraSource = camera.Get<SoundSource>() ?? camera.Owner.Add<SoundSource>();
        }

        return cameraSource.Living();
    }

    SoundObject? Load(SoundItem? item, Func<Template, SceneObject> place, bool loop, SoundGroup? mixerGroup, bool mono,
        Action? onStop)
    {
        if (item?.Clip is null) return null;
        SoundObject sound = place(audioTemplate).Get<SoundObject>()!;
        sound.source.Group = item.group ?? mixerGroup;
        sound.source.MaxDistance = maxDistance;
        sound.source.FallOff = customRolloff;
        sound.Load(item, loop, mono: mono, onStop: onStop);
        return sound;
    }

    bool HasClip(SoundItem item, Action? onComplete, Action<float>? onProgress)
    {
        if (item.Clip is not null) return true;
        Log.Error(item.name + " is missing the sound clip!");
        onComplete?.Invoke();
        onProgress?.Invoke(1);
        return false;
    }

    void Change(Action<float> set, float start, float target, Curve curve, float time, Action? onComplete,
        Action<float>? onProgress)
    {
        if (time > 0) set(start);
        Run(Follow(time, Step, onProgress, onComplete));

        void Step(float share) => set(share < 1 ? float.Lerp(start, target, Math.Clamp(curve.At(share), 0, 1)) : target);
    }

    void MakeRoomForStory(float share)
    {
        roomForStory = share;
        SetLevel(mainMixer, MusicVolume, float.Lerp(MusicLevel, Off, share));
        SetLevel(storyTimeMixer, SFXVolume, float.Lerp(Off, SoundsLevel, share));
        SetLevel(storyTimeMixer, MusicVolume, float.Lerp(Off, MusicLevel, share));
    }

    /// <summary>Takes a step every frame, with the share of the time that has passed. The last one is 1.</summary>
    /// <param name="onProgress">Told the share before it is cut to 1, and 1 at the end.</param>
    static IEnumerator<Wait> Follow(float time, Action<float>? step, Action<float>? onProgress, Action? onComplete)
    {
        float passed = 0;
        do
        {
            yield return Wait.NextFrame;
            passed += Time.Delta;
            if (time > 0) onProgress?.Invoke(passed / time);
            step?.Invoke(passed < time ? passed / time : 1);
        }
        while (passed < time);

        onProgress?.Invoke(1);
        onComplete?.Invoke();
    }
}
