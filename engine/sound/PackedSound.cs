namespace Engine;

/// <summary>A sound on its way into a <see cref="SoundPack"/>.</summary>
/// <param name="Takes">16 bits, the channels by turns.</param>
/// <param name="Rate">Samples a second of each channel.</param>
/// <param name="PartFrames">How much later it begins each time; 0: always at its beginning.</param>
public sealed record PackedSound(
    string Name, int Channels, bool IsLoop, short[][] Takes, int Rate = Mixer.SampleRate, int PartFrames = 0);
