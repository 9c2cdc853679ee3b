namespace Engine;

/// <summary>How a virtual camera follows its target: only so far that it stays inside the dead zone.</summary>
public sealed class Framing
{
    /// <summary>Added to the target's place.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>Share of the view in which the target may move freely: 0 keeps it in the middle, 1 anywhere in view.</summary>
    public float DeadZoneWidth { get; set; }

    public float DeadZoneHeight { get; set; }

    /// <summary>About so many seconds until it has caught up; 0 stays on the target.</summary>
    public float Damping { get; set; }

    /// <summary>A group is shown as a whole, but never closer than this.</summary>
    public float MinimumSize { get; set; } = 0.01f;

    public float MaximumSize { get; set; } = 1000;

    internal void Frame(Transform target, ref Vector3 at, ref float size, float seconds)
    {
        Vector3 goal = target.Position;
        if (target.Get<TargetGroup>() is { } group)
        {
            if (group.Measure() is not { } box) return;
            goal = box.Centre;
            float needed = MathF.Max(box.Size.Y, box.Size.X / Screen.Aspect) / 2;
            size = MathF.Max(MinimumSize, MathF.Min(needed, MaximumSize));
        }

        Vector2 away = (goal + Offset - at).XY();
        Vector2 free = new Vector2(DeadZoneWidth * Screen.Aspect, DeadZoneHeight) * size;
        Vector2 way = away - Vector2.Clamp(away, -free, free);
        if (Damping > 0) way *= 1 - MathF.Exp(-4 * seconds / Damping);
        at += way.At(0);
    }
}
