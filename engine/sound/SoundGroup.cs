namespace Engine;

/// <summary>Sounds that get louder and softer together, with one of the values of their <see cref="MixingDesk"/>.</summary>
public sealed class SoundGroup(string name, string follows)
{
    public string Name => name;

    /// <summary>Name of the value that sets its loudness.</summary>
    public string Follows => follows;

    internal float Decibels { get; private set; }

    internal float Level { get; private set; } = 1;

    internal void SetDecibels(float decibels)
    {
        Decibels = decibels;
        Level = decibels <= MixingDesk.Silence ? 0 : MathF.Pow(10, decibels / 20);
    }
}
