namespace Mollips.ConstructorMinigame;

/// <summary>Lies on the map with the road of levels, and fills the window: high ones have a carpet of their own.</summary>
public sealed class Carpet : Component
{
    public const string Wide = "constructor/map", High = "constructor/map-high";

    static readonly Vector2 wideSize = new(1600, 900), highSize = new(1068, 1600);

    /// <summary>Its upper left corner, where the places of the drawing begin.</summary>
    public required SceneObject corner;

    public required MapLevel[] levels;

    Image? picture;
    bool isHigh;

    public static string PlaceOf(LevelData level) => $"level-{level.id}";

    protected override void Wake() => LateUpdate();

    protected override void LateUpdate()
    {
        Vector2 map = ((RectTransform)Transform.Parent!).Size;
        if (picture is null || map.Y > map.X != isHigh) Lay(map.Y > map.X);
        Vector2 room = map / Owner.RectTransform.Size;
        float share = isHigh ? MathF.Min(room.X, room.Y) : MathF.Min(1, room.X);
        if (Transform.LocalScale.X != share) Transform.LocalScale = new Vector3(share);
    }

    void Lay(bool high)
    {
        isHigh = high;
        Owner.RectTransform.Size = high ? highSize : wideSize;
        Artwork? parts = Resources.Drawing(high ? High : Wide);
        picture?.Owner.Destroy();
        picture = Image.Draw(corner, parts?.Sprite("carpet"));
        picture.Transform.SetAsFirst();
        foreach (MapLevel level in levels)
        {
            if (parts?.Mark(PlaceOf(level.levelData)) is { } place) level.At(place.X * 100, place.Y * 100);
        }

        // The lower ones stand in front.
        Array.Sort(levels, static (one, other) => other.Transform.LocalPosition.Y.CompareTo(one.Transform.LocalPosition.Y));
        foreach (MapLevel level in levels) level.Transform.SetAsLast();
    }
}
