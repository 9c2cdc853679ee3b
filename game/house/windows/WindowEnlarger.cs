namespace Mollips;

/// <summary>Lets the windows on it become as wide as a narrow screen allows, and keeps the widest on it.</summary>
public sealed class WindowEnlarger : Component
{
    /// <summary>What the highest window needs, with its buttons and some air.</summary>
    const float Highest = 900;

    /// <summary>The same for the widest one.</summary>
    public required float Widest { get; init; }

    /// <returns>Where such windows are to stand, in front of all that is on the screen already.</returns>
    public static SceneObject AddPlace(SceneObject screen, float widest)
    {
        SceneObject place = Controls.Element("panels", screen, Vector2.Zero);
        place.RectTransform.Stretch();
        place.Add(new WindowEnlarger { Widest = widest });
        return place;
    }

    protected override void Update()
    {
        Vector2 room = Owner.RectTransform.Size / new Vector2(Widest, Highest);
        Vector3 size = new(new Vector2(MathF.Min(room.X, room.Y)), 1);
        if (Transform.LocalScale != size) Transform.LocalScale = size;
    }
}
