namespace Mollips.JumperV3;

/// <summary>How a kind of scenery is laid out.</summary>
/// <param name="pos">The steps of its grid, both at least 1.</param>
/// <param name="offset">From a point of the grid to where the piece stands.</param>
/// <param name="addToSpawningBounds">How much further than the leaves it reaches beyond the view.</param>
/// <param name="ignoreLevelEnd">It also stands above the finish.</param>
/// <param name="justLevelEnd">It stands only at the finish.</param>
public sealed record BackgroundTypeOffsets(
    BackgroundObjectType backgroundType,
    (int X, int Y) pos,
    Vector2 offset,
    Vector2 addToSpawningBounds = default,
    bool ignoreLevelEnd = false,
    bool justLevelEnd = false);
