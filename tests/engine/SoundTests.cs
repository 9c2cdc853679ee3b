namespace Tests;

/// <summary>Listens to what the mixer gives to the loudspeakers.</summary>
public class SoundTests : FreshWorld
{
    const int Rate = Mixer.SampleRate;

    readonly SceneObject place;
    readonly SoundSource source;

    public SoundTests()
    {
        place = new SceneObject("place");
        source = place.Add<SoundSource>();
        Mixer.Recording = [];
    }

    [Fact]
    public void A_loop_runs_on_without_a_gap()
    {
        Play(Tone(440, seconds: 0.1f), loops: true);
        Wait(1);
        float[] heard = Heard();
        Assert.Equal((float)Rate, heard.Length, 2f);
        Assert.True(LargestStep(heard) < 0.5f * 0.07f, "There is a click.");
        for (float from = 0.05f; from < 0.95f; from += 0.01f) Assert.InRange(Peak(heard, from, from + 0.01f), 0.49f, 0.51f);
    }

    [Fact]
    public void A_long_piece_starts_with_its_next_part_each_time()
    {
        short[] parts = [.. Enumerable.Range(0, 3 * Rate).Select(i => (short)(8000 * (1 + (i / Rate))))];
        source.Clip = new Clip("piece", parts, isLoop: true) { PartFrames = Rate };
        source.Loops = true;
        foreach (int part in new[] { 1, 2, 3, 1 })
        {
            source.Play();
            Assert.Equal(part * 8000f / short.MaxValue, PeakAfter(0.3f), 0.01f);
        }
    }

    [Fact]
    public void Music_is_heard_at_once_when_the_device_opens_late_and_when_it_begins_anew_in_another_part()
    {
        const int Slow = 8000;
        short[] tone = [.. Enumerable.Range(0, 20 * Slow).Select(i => (short)(16000 * MathF.Sin(MathF.Tau * 220 * i / Slow)))];
        source.Clip = new Clip("music", PackedTake.Pack(tone, 1, Slow, isLoop: true), isLoop: true) { PartFrames = 7 * Slow };
        source.Loops = true;
        Mixer.Recording = null;
        source.Play();
        Wait(0.1f);
        float[] heard = new float[Rate / 10];
        Mixer.HasDevice = true;
        Mixer.Fill(heard);
        Mixer.HasDevice = false;
        Assert.InRange(heard.Max(), 0.4f, 0.6f);

        Mixer.Recording = [];
        for (int i = 0; i < 4; i++)
        {
            source.Play();
            Assert.InRange(PeakAfter(0.09f), 0.4f, 0.6f);
        }
    }

    [Fact]
    public void Levels_act_on_what_plays_already()
    {
        MixingDesk desk = new(new SoundGroup("tunes", "MusicVolume"), new SoundGroup("SFX", "SFXVolume"));
        source.Group = desk.Group("tunes");
        Play(Tone(440, 1), loops: true);
        foreach ((string value, float decibels, float peak) in new[]
        {
            ("MusicVolume", -6.0206f, 0.25f), ("SFXVolume", -80, 0.25f), ("MusicVolume", float.NegativeInfinity, 0),
            ("MusicVolume", 0, 0.5f),
        })
        {
            desk.Set(value, decibels);
            Assert.Equal(peak, PeakAfter(0.1f), 0.01f);
        }

        source.Volume = 0.5f;
        Assert.Equal(0.25f, PeakAfter(0.1f), 0.01f);
        Mixer.MasterVolume = 0;
        Assert.Equal(0, PeakAfter(0.1f), 0.01f);
        place.Add(new SoundSource { Clip = source.Clip, Volume = 0.5f, IgnoresMaster = true }).Play();
        Assert.Equal(0.25f, PeakAfter(0.1f), 0.01f);
    }

    [Fact]
    public void A_sound_goes_softly_with_its_object()
    {
        Play(Tone(440, 5), loops: false);
        Wait(0.5f);
        place.Destroy();
        Wait(0.5f);
        float[] heard = Heard();
        Assert.True(LargestStep(heard) < 0.5f * 0.07f, "There is a click.");
        Assert.Equal(0, Peak(heard, 0.65f, 1));
    }

    [Fact]
    public void A_sound_that_begins_twice_in_the_same_moment_is_not_louder()
    {
        Play(Tone(440, 1), loops: false);
        source.Play();
        Wait(0.1f);
        Assert.Equal(0.5f, Peak(Heard(), 0, 0.05f), 0.01f);
    }

    [Fact]
    public void Two_hundred_sounds_play_at_once_and_never_crackle()
    {
        Clip tone = Tone(440, 2);
        for (int i = 0; i < 200; i++) source.PlayOneShot(tone);
        Wait(0.1f);
        float[] buffer = new float[2 * Rate / 10];
        long before = GC.GetAllocatedBytesForCurrentThread();
        Mixer.Fill(buffer);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(buffer.Max(), 0.9f, 0.951f);
        Wait(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_sound_that_is_made_softer_as_it_begins_is_never_heard_louder()
    {
        float[] heard = new float[Rate / 10];
        Mixer.HasDevice = true;
        source.Clip = Tone(440, 1);
        source.Play();
        source.Volume = 0.2f;
        Mixer.Fill(heard);
        Mixer.HasDevice = false;
        Assert.Equal(0.1f, heard.Max(), 0.01f);
    }

    [Fact]
    public void Sounds_come_and_go_while_the_device_listens_from_its_own_thread()
    {
        Clip tone = Tone(440, 0.02f);
        bool isOver = false;
        float loudest = 0;
        Mixer.HasDevice = true;
        Thread device = new(() =>
        {
            float[] buffer = new float[256];
            while (!Volatile.Read(ref isOver))
            {
                Mixer.Fill(buffer);
                Volatile.Write(ref loudest, Math.Max(loudest, buffer.Max()));
            }
        });
        device.Start();

        // On a busy machine the thread gets its first turn late.
        for (int i = 0; i < 2000 || (i < 1_000_000 && Volatile.Read(ref loudest) == 0); i++)
        {
            SoundSource passing = new SceneObject("passing").Add(new SoundSource { Clip = tone, Loops = i % 2 == 0 });
            passing.Play();
            World.Step(0.01f);
            passing.Owner.Destroy();
        }

        World.Step(0.01f);
        Volatile.Write(ref isOver, true);
        device.Join();
        Mixer.HasDevice = false;
        Assert.InRange(loudest, 0.3f, 0.96f);
    }

    [Fact]
    public void A_clip_lasts_as_long_as_its_pitch_lets_it_and_begins_when_told()
    {
        source.Pitch = 2;
        source.Clip = Tone(440, 1);
        source.PlayDelayed(0.5f);
        Wait(0.9f);
        Assert.True(source.IsPlaying);
        Wait(0.2f);
        Assert.False(source.IsPlaying);
        float[] heard = Heard();
        Assert.Equal(0, Peak(heard, 0, 0.5f));
        Assert.InRange(Crossings(heard), 438, 440);
    }

    [Fact]
    public void A_sound_in_the_scene_has_a_side_and_fades_with_its_distance()
    {
        new SceneObject("camera").Add(new Camera { Size = 5 });
        source.SpatialBlend = 1;
        source.MaxDistance = 12;
        source.FallOff = new Curve(new Curve.Key(12, 0), new Curve.Key(10, 1));
        Play(Tone(440, 1), loops: true);
        foreach ((float x, float left, float right) in new[]
        {
            (0, 0.5f, 0.5f), (8.8f, 0.2f, 0.5f), (-8.8f, 0.5f, 0.2f), (13, 0, 0),
        })
        {
            place.Transform.Position = new Vector3(x, 0, 0);
            Wait(0.1f);
            Mixer.Recording!.Clear();
            Wait(0.1f);
            Assert.Equal(left, Heard(0).Max(), 0.01f);
            Assert.Equal(right, Heard(1).Max(), 0.01f);
        }
    }

    [Fact]
    public void A_pack_gives_back_its_sounds_and_a_damaged_one_says_so()
    {
        string file = Path.GetTempFileName();
        PackedSound[] sounds =
        [
            new("coin", false, [PackedTake.Pack(new short[300], 1, Rate, false), PackedTake.Pack(new short[200], 1, Rate, false)]),
            new("music", true, [PackedTake.Pack(new short[Rate], 2, Rate / 2, true)]),
        ];
        SoundPack.Write(file, sounds);
        IReadOnlyDictionary<string, Clip> clips = SoundPack.Read(file);
        Assert.Equal(["coin_1", "coin_2", "coin", "music"], clips.Keys);
        Assert.Equal((1f, true), (clips["music"].Length, clips["music"].IsLoop));
        Clip coin = clips["coin"], last = coin.PickTake();
        for (int i = 0; i < 5; i++)
        {
            Clip next = coin.PickTake();
            Assert.NotSame(last, next);
            last = next;
        }

        foreach (int length in new[] { 200, 60, 20, 0 })
        {
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..length]);
            Assert.Throws<InvalidDataException>(() => SoundPack.Read(file));
        }

        File.Delete(file);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void A_packed_sound_comes_out_as_it_went_in_also_from_its_middle_and_over_its_seam(int channels, bool isLoop)
    {
        const int Frames = Rate / 2;
        short[] tone = [.. Enumerable.Range(0, Frames * channels).Select(i => (short)(8000 * MathF.Sin(i / channels * MathF.Tau * 220 / Rate)))];
        PackedTake take = PackedTake.Pack(tone, channels, Rate, isLoop);
        Assert.InRange(take.Packets.Length, 1, tone.Length / 4);

        foreach ((int from, int to) in new[] { (0, Frames), (Frames / 3, Frames), (Frames - 200, Frames) })
        {
            short[] heard = new short[tone.Length];
            take.Unpack(heard, from, to);

            // A sound that is no loop begins out of nothing, which no packed one does quite as suddenly.
            int start = (isLoop ? from : Math.Max(from, Rate / 100)) * channels, end = to * channels;
            double noise = Enumerable.Range(start, end - start).Average(i => Math.Pow(tone[i] - heard[i], 2));
            Assert.InRange(Math.Sqrt(noise), 0, 400);
            Assert.All(heard[..(from * channels)], static sample => Assert.Equal(0, sample));
        }

        // Damage costs a part of the sound, and not what the game is about to do.
        Array.Fill(take.Packets, byte.MaxValue, take.Packets.Length / 2, 100);
        take.Unpack(new short[tone.Length], 0, Frames);
    }

    void Play(Clip clip, bool loops)
    {
        source.Clip = clip;
        source.Loops = loops;
        source.Play();
    }

    static Clip Tone(float hertz, float seconds)
    {
        short[] samples = new short[(int)(seconds * Rate)];
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = (short)(0.5f * short.MaxValue * MathF.Sin(MathF.Tau * hertz * i / Rate));
        }

        return new Clip("tone", samples);
    }

    static float[] Heard(int channel = 0) => [.. Mixer.Recording!.Where((_, i) => i % 2 == channel)];

    static float PeakAfter(float seconds)
    {
        Wait(seconds);
        Mixer.Recording!.Clear();
        Wait(seconds);
        return Heard().Max();
    }

    static float Peak(float[] heard, float from, float to) => heard[(int)(from * Rate)..(int)(to * Rate)].Max(MathF.Abs);

    static float LargestStep(float[] heard) => heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(a - b)).Max();

    static int Crossings(float[] heard) => heard.Zip(heard.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
}
