using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Lets the sound device play what the mixer adds up. Without a device the game goes on in silence, until there is one again.
/// </summary>
public sealed unsafe class Loudspeaker : IDisposable
{
    /// <summary>Seconds until the next look for a device, and at most after many in vain.</summary>
    const double Soon = 4, AtMost = 60;

    SDL_AudioStream* stream;
    double pause = Soon, nextLook = Time.RealNow + Soon;

    public Loudspeaker() => Open();

    /// <summary>Every frame says so, also to a device that has just been found. Off while the game is paused.</summary>
    public bool IsOn
    {
        get;
        set
        {
            if (field == value || stream == null) return;
            field = value;
            if (value) SDL_ResumeAudioStreamDevice(stream);
            else SDL_PauseAudioStreamDevice(stream);
        }
    }

    /// <summary>Every frame. A sound server that ends takes all devices along, and only a new start of the sound finds the next one.</summary>
    public void Follow()
    {
        if (Time.RealNow < nextLook) return;
        using SDLArray<SDL_AudioDeviceID>? devices = stream == null ? null : SDL_GetAudioPlaybackDevices();
        bool isLost = devices is not { Count: > 0 };

        // Each try holds the picture up a little.
        pause = isLost ? Math.Min(pause * 2, AtMost) : Soon;
        nextLook = Time.RealNow + pause;
        if (!isLost) return;
        Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Open();
    }

    public void Dispose()
    {
        IsOn = false;
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        Mixer.HasDevice = false;
    }

    void Open()
    {
        SDL_AudioSpec spec = new() { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.SampleRate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Fill, 0);
        }

        if (stream == null)
        {
            Log.Info($"There is no sound device ({SDL_GetError()}).");
            return;
        }

        Mixer.HasDevice = true;

        // Beside all other work: where there is one core, music would wait for it.
        Task.Factory.StartNew(Resources.UnpackSounds, TaskCreationOptions.LongRunning);
    }

    /// <summary>Called by the device's own thread whenever it runs low.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint owner, SDL_AudioStream* stream, int needed, int total)
    {
        const int Portion = 1024;
        float* samples = stackalloc float[Portion];
        for (int left = needed / sizeof(float); left > 0; left -= Portion)
        {
            int count = Math.Min(left + (left & 1), Portion);
            Mixer.Fill(new Span<float>(samples, count));
            SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
        }
    }
}
