namespace Engine;

/// <summary>The same figure seen from another side: laid over whatever is animated.</summary>
/// <param name="Moves">
/// For each bone what is added to its place; <paramref name="Rotations"/> and <paramref name="Scales"/> likewise.
/// </param>
/// <param name="Pictures">Slots that show this picture, or nothing, whatever an animation says.</param>
public sealed record Turn(string Name, Vector2[] Moves, float[] Rotations, Vector2[] Scales, Turn.Picture[] Pictures)
{
    public readonly record struct Picture(int Slot, string? Name);
}
