namespace Mollips;

/// <summary>A rectangle that grows at one end: the one above 0.</summary>
public sealed class CustomMeshFilter : Component
{
    public required MeshRenderer meshFilter;
    public required Rect place;

    /// <returns>False when it ends there already.</returns>
    public bool Reach(float end)
    {
        if (place.Max.Y == end) return false;
        place = place with { Height = end - place.Y };
        meshFilter.Mesh = Mesh.Rectangle(place);
        return true;
    }

    protected override void Wake() => meshFilter.Mesh = Mesh.Rectangle(place);
}
