using Mollips;
using Quillotar.Indicators;

namespace Tests;

public sealed class SoundManagerTests : FreshKit
{
    readonly SceneObject ear;
    readonly List<string> said = [];

    public SoundManagerTests()
    {
        StartStore();
        ear = new SceneObject("camera");
        ear.Add(new Camera());
        ear.Add<SoundSource>();
    }

    static SoundManager Manager => SoundManager.Instance!;

    [Fact]
    public void Each_slider_keeps_its_own_level_over_a_restart()
    {
        Begin();
        Assert.Equal((1, 1), (Manager.GetMusicVolume(), Manager.GetSoundVolume()));
        AssertDecibels(music: 0, effects: 0, storyMusic: 0, storyEffects: 0);
        Manager.SetSoundVolume(0.1f);
        Manager.SetMusicVolume(0.5f);
        Manager.Owner.DestroyNow();
        Begin();
        Assert.Equal((0.5f, 0.1f), (Manager.GetMusicVolume(), Manager.GetSoundVolume()));
        AssertDecibels(music: -6.02f, effects: -20, storyMusic: -20, storyEffects: -20);
    }

    [Fact]
    public void Switches_silence_and_a_level_of_nothing_does_too()
    {
        Begin();
        IndicatorManager.GetController(IndicatorType.Music).Value = false;
        AssertDecibels(music: -80, effects: 0, storyMusic: 0, storyEffects: 0);
        Manager.SetMusicVolume(0.5f);
        AssertDecibels(music: -80, effects: 0, storyMusic: 0, storyEffects: 0);
        IndicatorManager.GetController(IndicatorType.Music).Value = true;
        Manager.SetSoundVolume(0);
        AssertDecibels(music: -6.02f, effects: -80, storyMusic: -80, storyEffects: -80);
        Manager.SetSoundVolume(1);
        Manager.EnableSounds(false);
        AssertDecibels(music: -6.02f, effects: -80, storyMusic: -80, storyEffects: -80);
    }

    [Fact]
    public void A_sound_waits_for_its_delay_only_near_the_listener()
    {
        Begin();
        Wait(2);
        SoundItem shy = Sounds.Effect("ui_button", minDelay: 1), free = Sounds.Effect("ui_toggle");
        Assert.NotNull(SoundManager.Play(shy));
        Assert.Null(SoundManager.Play(shy));
        Assert.Null(SoundManager.PlayRandom([shy, free]));
        Assert.NotNull(SoundManager.Play(ear.Transform, shy));
        Assert.NotNull(SoundManager.Play(Vector3.Zero, shy));
        Wait(1.1f);
        Assert.NotNull(SoundManager.PlayRandom([shy, shy]));
        Assert.Null(SoundManager.Play(shy));
    }

    [Fact]
    public void No_take_is_heard_twice_in_a_row()
    {
        SoundItem[] cracks = Sounds.AllTakes("egg_crack");
        HashSet<SoundItem> heard = [];
        SoundItem? last = null;
        for (int i = 0; i < 60; i++)
        {
            SoundItem? now = SoundItem.Choose(cracks);
            Assert.NotSame(last, now);
            heard.Add(last = now!);
        }

        Assert.Equal(cracks.Length, heard.Count);
    }

    [Fact]
    public void A_sound_reports_its_end_and_goes()
    {
        Begin();
        SoundItem item = Sounds.Effect("ui_button");
        float length = item.Clip!.Length;
        SoundObject? sound = SoundManager.PlayDelayed(item, delay: 2, onStop: () => said.Add("over"));
        Wait(2 + length - 0.1f);
        Assert.True(sound!.source.IsPlaying);
        Assert.Empty(said);
        Wait(0.2f);
        Assert.True(sound == null);
        Assert.Equal(["over"], said);
    }

    [Fact]
    public void A_loop_ends_on_its_beat_softly_or_at_once()
    {
        Begin();
        SoundItem item = Sounds.Effect("machine_wheel");
        SoundObject beat = SoundManager.Play(item, loop: true, bpm: 120)!;
        Wait(0.1f);
        beat.BPMStop(() => said.Add("beat"));
        Wait(1.8f);
        Assert.Empty(said);
        Wait(0.2f);
        Assert.Equal(["beat"], said);
        Assert.True(beat == null);

        SoundObject soft = SoundManager.Play(item, loop: true)!;
        soft.FadeStop(1, Curve.Straight, () => said.Add("faded"));
        Wait(0.5f);
        Assert.Equal(0.5f, soft.volume, 0.05f);
        Wait(0.6f);
        Assert.True(soft == null);

        SoundObject sudden = SoundManager.Play(item, loop: true, onStop: () => said.Add("never"))!;
        sudden.FadeStop(0, Curve.Straight, () => said.Add("at once"));
        Wait(0.1f);
        Assert.True(sudden == null);
        Assert.Equal(["beat", "faded", "at once"], said);
    }

    [Fact]
    public void Volume_and_pitch_glide_and_report()
    {
        Begin();
        SoundObject sound = SoundManager.Play(Sounds.Effect("machine_wheel"), loop: true)!;
        Manager.ChangeVolume(sound, 0.5f, 0, Curve.Straight, 0, () => said.Add("quiet"));
        Assert.Equal(1, sound.volume);
        Wait(0.1f);
        Assert.Equal(0, sound.volume);
        float progress = 0;
        Manager.ChangePitch(sound, 1, 2, Curve.Straight, 1, () => said.Add("high"), share => progress = share);
        Wait(0.5f);
        Assert.Equal(1.5f, sound.pitch, 0.05f);
        Assert.Equal(0.5f, progress, 0.05f);
        Wait(0.6f);
        Assert.Equal((2, 1), (sound.pitch, progress));
        Assert.Equal(["quiet", "high"], said);
    }

    [Fact]
    public void One_shots_complete_even_without_a_clip()
    {
        Begin();
        Log.Written += Hear;
        Manager.PlayOneShot(Sounds.Effect("unheard of"), () => said.Add("done"), share => said.Add($"{share}"));
        Log.Written -= Hear;
        Assert.Equal(["There is no sound \"unheard of\".", "unheard of is missing the sound clip!", "done", "1"], said);
        said.Clear();
        Manager.PlayOneShot(Sounds.Effect("ui_button"), () => said.Add("done"));
        Manager.PlaySoundFor(Sounds.Effect("machine_wheel"), 1, () => said.Add("stopped"));
        Assert.True(ear.Get<SoundSource>()!.IsPlaying);
        Wait(0.9f);
        Assert.Equal(["done"], said);
        Assert.Equal(1, ear.Transform.ChildCount);
        Wait(0.2f);
        Assert.Equal(["done", "stopped"], said);
        Assert.Equal(0, ear.Transform.ChildCount);

        void Hear(string text, string trace, LogKind kind) => said.Add(text);
    }

    [Fact]
    public void A_story_takes_over_the_loudspeakers_and_gives_them_back()
    {
        Begin();

        // Some stories play to the music of the house: it goes on when they end.
        Manager.SetMixerVolumeStoryTime(1, fadeIn: true);
        Wait(0.1f);
        AssertDecibels(music: 0, effects: 0, storyMusic: -80, storyEffects: -80);
        Wait(1);
        Manager.SetMixerVolumeStoryTime(1, fadeIn: false, () => said.Add("story"));
        Wait(0.5f);
        AssertDecibels(music: -6, effects: 0, storyMusic: -6, storyEffects: -6, tolerance: 0.5f);
        Wait(0.6f);
        AssertDecibels(music: -80, effects: 0, storyMusic: 0, storyEffects: 0);
        Manager.SetMixerVolumeStoryTime(0, fadeIn: true, () => said.Add("house"));
        Wait(0.1f);
        AssertDecibels(music: 0, effects: 0, storyMusic: -80, storyEffects: -80);
        Assert.Equal(["story", "house"], said);
    }

    [Fact]
    public void The_registry_finds_a_renamed_sound_and_allows_no_second_registry()
    {
        Begin();
        SoundItem item = new() { name = "old name", guid = SoundManagerData.GetGuid("M2-pet-drop") };
        Assert.Equal("land_drop", item.Clip?.Name);
        Assert.Equal("M2-pet-drop", item.name);
        Assert.Equal(5, Sounds.AllTakes("coin_pick").Length);
        Assert.Equal("ui_button", Assert.Single(Sounds.AllTakes("ui_button")).Clip?.Name);
        SoundManagerData second = new();
        second.Enable();
        Assert.True(second == null);
        Sounds.AddManager().Owner.Name = "second";
        Wait(0.1f);
        Assert.Null(SceneObject.Find("second"));
    }

    [Fact]
    public void What_the_camera_shows_is_heard_and_what_lies_beyond_is_not()
    {
        Begin();
        Mixer.Recording = [];
        SoundItem item = Sounds.Effect("machine_wheel");
        SceneObject machine = new("machine");
        SoundManager.Play(machine.Transform, item, loop: true);
        machine.Transform.Position = new Vector3(ear.Get<Camera>()!.Extents().X, 0, 4);
        Wait(0.3f);
        Assert.True(Mixer.Recording.Max() > 0.02f);
        machine.Transform.Position *= 2;
        Wait(0.3f);
        Mixer.Recording.Clear();
        Wait(0.3f);
        Assert.Equal(0, Mixer.Recording.Max());
    }

    static void Begin()
    {
        Sounds.AddManager();
        Wait(0.05f);
    }

    static void AssertDecibels(float music, float effects, float storyMusic, float storyEffects, float tolerance = 0.01f)
    {
        MixingDesk house = Manager.GetMainMixer(), story = Manager.GetStoryMixer();
        Assert.Equal(music, house.Get("MusicVolume"), tolerance);
        Assert.Equal(effects, house.Get("SFXVolume"), tolerance);
        Assert.Equal(storyMusic, story.Get("MusicVolume"), tolerance);
        Assert.Equal(storyEffects, story.Get("SFXVolume"), tolerance);
    }
}
