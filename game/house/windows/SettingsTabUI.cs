namespace Mollips;

/// <summary>The volumes of sounds and music; one at the lower end is off.</summary>
public sealed class SettingsTabUI : Component
{
    /// <summary>Below this nothing is heard.</summary>
    const float Silence = 0.001f;

    public required Slider SoundsSlider, MusicSlider;
    public SoundItem? clickSound;

    protected override void Start()
    {
        SoundsSlider.Changed += OnSoundsSliderChange;
        MusicSlider.Changed += OnMusicSliderChange;
        if (SoundManager.Instance is not { } sounds) return;
        SoundsSlider.SetSilently(sounds.soundsVolume);
        MusicSlider.SetSilently(sounds.musicVolume);
    }

    static void Switch(Setting setting, float value, Action<bool> toggle)
    {
        bool isOn = GameManager.Instance?.GetSettingState(setting) ?? true;
        if (value > Silence != isOn) toggle(!isOn);
    }

    void OnSoundsToggle(bool value)
    {
        GameManager.Instance?.SetSettingState(Setting.Sounds, value);
        SoundManager.Instance?.EnableSounds(value);
    }

    void OnMusicToggle(bool value)
    {
        GameManager.Instance?.SetSettingState(Setting.Music, value);
        SoundManager.Instance?.EnableMusic(value);
    }

    void OnSoundsSliderChange(float value)
    {
        SoundManager.Instance?.SetSoundVolume(value);
        Switch(Setting.Sounds, value, OnSoundsToggle);
    }

    void OnMusicSliderChange(float value)
    {
        SoundManager.Instance?.SetMusicVolume(value);
        Switch(Setting.Music, value, OnMusicToggle);
    }
}
