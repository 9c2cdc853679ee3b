namespace Engine;

/// <summary>
/// Where creatures may walk: a polygon in x and z with holes, lying on a floor that rises with its depth.
/// The active one that came last counts.
/// </summary>
public sealed class WalkArea : Component
{
    /// <summary>Its corners (x, z) in order.</summary>
    public required IReadOnlyList<Vector2> Outline { get; init; }

    public IReadOnlyList<IReadOnlyList<Vector2>> Holes { get; init; } = [];

    /// <summary>How much higher the floor lies a unit further back.</summary>
    public required float Slope { get; init; }

    protected internal override void OnEnabled()
    {
        Walking.Areas.Add(this);
        Walking.Change();
    }

    protected internal override void OnDisabled()
    {
        Walking.Areas.Remove(this);
        Walking.Change();
    }
}
