namespace Mollips;

/// <summary>What scenes and templates wire their sounds from: the mixers, the registry, and an item for every sound.</summary>
public static class Sounds
{
    const string Tunes = "Music", Effects = "SFX";

    /// <summary>Names that code looks up, and the sounds that serve them.</summary>
    static readonly (string Key, string Clip)[] otherNames =
    [
        ("M2-pet-drop", "land_drop"),
        ("M2-pet-jump-from floor", "jump_floor"),
        ("M2-pet-land-on-floor", "land_floor"),
        ("M2-pet-jump-from-sofa", "jump_sofa"),
        ("M2-pet-land-on-sofa", "land_sofa"),
        ("PetJumpFromSofa", "jump_sofa"),
        ("PetLandOnSofa", "land_sofa"),
    ];

    /// <summary>All that follows the sounds slider.</summary>
    public static SoundGroup? EffectGroup => House.Group(Effects);

    /// <summary>All that follows the music slider.</summary>
    public static SoundGroup? TuneGroup => House.Group(Tunes);

    static MixingDesk House { get; } = MakeDesk();

    static MixingDesk StoryTime { get; } = MakeDesk();

    /// <summary>Of several takes each play picks one.</summary>
    public static SoundItem Effect(string name, float minDelay = 0) => Make(name, EffectGroup, minDelay);

    /// <summary>Every take of a sound as an item of its own, in order.</summary>
    public static SoundItem[] AllTakes(string name) =>
        Resources.Clip(name) is { Takes.Count: > 0 } clip ? [.. clip.Takes.Select(take => Effect(take.Name))] : [Effect(name)];

    public static SoundItem Music(string name) => Make(name, TuneGroup, minDelay: 0);

    /// <summary>A tune that is heard when the music of the house has made room for it.</summary>
    public static SoundItem StoryMusic(string name) => Make(name, StoryTime.Group(Tunes), minDelay: 0);

    /// <summary>Makes the manager, for the scene that the game begins with.</summary>
    public static SoundManager AddManager() => new SceneObject("sounds").Add(new SoundManager
    {
        manager = SoundManagerData.Instance ?? MakeRegistry(),
        audioTemplate = new Template("sound", BuildSound),
        mainMixer = House,
        storyTimeMixer = StoryTime,
    });

    static SoundManagerData MakeRegistry()
    {
        SoundManagerData registry = new() { soundDict = [.. Resources.Clips.Select(clip => Enter(clip.Key, clip.Value))] };
        foreach ((string key, string clip) in otherNames)
        {
            if (Resources.Clip(clip) is { } sound) registry.soundDict.Add(Enter(key, sound));
        }

        registry.Enable();
        return registry;
    }

    static SceneObject BuildSound()
    {
        SceneObject sound = new("sound");
        sound.Add(new SoundObject { source = sound.Add<SoundSource>(), destroy = sound.Add<DestroySelf>() });
        return sound;
    }

    static MixingDesk MakeDesk() => new(new SoundGroup(Tunes, "MusicVolume"), new SoundGroup(Effects, "SFXVolume"));

    static SoundItem Make(string name, SoundGroup? group, float minDelay)
    {
        // The log says so when there is none.
        Resources.Clip(Array.Find(otherNames, other => other.Key == name).Clip ?? name);
        return new() { name = name, guid = name, group = group, minDelay = minDelay };
    }

    static DisplayKVP<Clip> Enter(string key, Clip clip) => new(key, clip) { Guid = key };
}
