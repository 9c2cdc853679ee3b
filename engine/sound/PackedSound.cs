namespace Engine;

/// <summary>A sound on its way into a <see cref="SoundPack"/>.</summary>
/// <param name="Takes">16 bits at <see cref="Mixer.SampleRate"/>, the channels by turns.</param>
public sealed record PackedSound(string Name, int Channels, bool IsLoop, short[][] Takes);
