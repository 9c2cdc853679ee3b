namespace Mollips;

/// <summary>Furniture that has nothing to do for a finger: it springs a little, so that no tap goes without an answer.</summary>
public sealed class Knockable : Tappable
{
    static readonly SoundItem sound = Sounds.Effect("knock");

    TweenHandle spring;

    /// <summary>Does nothing for what answers by itself.</summary>
    public static void Make(SceneObject piece)
    {
        if (piece.Get<IClickable>() is not null) return;
        if (piece.Get<Collider2D>() is null) Frame(piece);
        piece.Add<Knockable>();
    }

    /// <summary>Everything else that takes a finger comes before it.</summary>
    public override int GetPriority() => 90;

    protected override void OnTap(Vector3 finger)
    {
        const float Depth = 0.07f, Swings = 2, Seconds = 0.5f;
        SoundManager.Play(Transform, sound);
        if (spring.IsRunning) return;
        Vector3 rest = Transform.LocalScale;
        spring = Tween.Value(this, 0, 1, Seconds, passed =>
        {
            float press = Depth * MathF.Sin(passed * Swings * MathF.Tau) * (1 - passed);
            Transform.LocalScale = rest * new Vector3(1 + (press / 2), 1 - press, 1);
        });
    }

    /// <summary>Fingers find it where its pictures are.</summary>
    static void Frame(SceneObject piece)
    {
        Bounds[] parts =
            [.. piece.GetAllInChildren<SpriteRenderer>().Where(static part => part.Owner.Name != "shadow").Select(static part => part.WorldBounds)];
        if (parts.Length == 0) return;
        Vector2 min = parts.Select(static part => part.Min.XY()).Aggregate(Vector2.Min);
        Vector2 max = parts.Select(static part => part.Max.XY()).Aggregate(Vector2.Max);
        piece.Add(new BoxCollider2D { Centre = ((min + max) / 2) - piece.Transform.Position.XY(), Size = max - min, IsTrigger = true });
    }
}
