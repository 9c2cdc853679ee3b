namespace Engine;

/// <summary>A sound on its way into a <see cref="SoundPack"/>.</summary>
/// <param name="PartFrames">How much later it begins each time; 0: always at its beginning.</param>
public sealed record PackedSound(string Name, bool IsLoop, PackedTake[] Takes, int PartFrames = 0);
