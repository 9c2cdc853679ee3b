namespace Mollips;

/// <summary>Lets the windows on it become as wide as a narrow screen allows.</summary>
public sealed class WindowEnlarger : Component
{
    /// <summary>What the widest and the highest of them need, with their buttons and some air.</summary>
    static readonly Vector2 least = new(1300, 900);

    protected override void Update()
    {
        Vector2 room = Owner.RectTransform.Size / least;
        Vector3 size = new(new Vector2(MathF.Max(1, MathF.Min(room.X, room.Y))), 1);
        if (Transform.LocalScale != size) Transform.LocalScale = size;
    }
}
