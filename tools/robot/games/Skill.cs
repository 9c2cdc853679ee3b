namespace Robot;

/// <summary>How well a child plays.</summary>
/// <param name="ReactionTime">Seconds from seeing something to pressing a button.</param>
/// <param name="Slips">The share of presses that go wrong.</param>
/// <param name="Foresight">So many moves it thinks ahead, and so much better it finds out what a button does.</param>
/// <param name="Hand">How far beside its goal it puts a thing, in units.</param>
public sealed record Skill(float ReactionTime, float Slips, int Foresight, float Hand)
{
    public static Skill Clumsy { get; } = new(0.9f, 0.22f, 1, 0.3f);

    public static Skill Middle { get; } = new(0.6f, 0.12f, 2, 0.15f);

    public static Skill Good { get; } = new(0.3f, 0.02f, 3, 0.08f);

    /// <summary>The next press goes wrong.</summary>
    public bool IsSlipping() => Chance.Range(0, 1f) < Slips;
}
