namespace Mollips;

/// <summary>A small thing that fingers look for: creatures do not stop in front of it.</summary>
public sealed class KeptInSight : Component
{
    static readonly List<KeptInSight> all = [];

    /// <summary>Where it is to be touched, from its own point.</summary>
    public required Rect Area { get; init; }

    /// <summary>Whether somebody who stands there would hide one of them.</summary>
    public static bool IsHiddenFrom(Vector3 feet)
    {
        const float HalfWidth = 0.6f, Height = 2;
        foreach (KeptInSight thing in all)
        {
            Vector3 way = feet - thing.Transform.Position;
            Rect area = thing.Area;
            bool isBefore = way.X > area.X - HalfWidth && way.X < area.Max.X + HalfWidth && way.Y > area.Y - Height && way.Y < area.Max.Y;
            if (isBefore && way.Z < 0) return true;
        }

        return false;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
