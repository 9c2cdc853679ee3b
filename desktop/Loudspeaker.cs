using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Lets the sound device play what the mixer adds up. Without a device the game goes on in silence.</summary>
public sealed unsafe class Loudspeaker : IDisposable
{
    readonly SDL_AudioStream* stream;

    public Loudspeaker()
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
        Task.Run(Resources.UnpackSounds);
        IsOn = true;
    }

    /// <summary>Off while the game is paused.</summary>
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

    public void Dispose()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        Mixer.HasDevice = false;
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
