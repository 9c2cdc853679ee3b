namespace Mollips.ConstructorMinigame;

/// <summary>Stands on the map beside the next level, and hops on as soon as one is won.</summary>
public sealed class MapFriend : Component
{
    const int Body = (int)AnimationTrack.TrackBody;

    const string Idle = "idle/bodyFrontIdle03";

    public required SkeletonGraphic figure;

    /// <summary>Lies round the level.</summary>
    public required Transform light;

    MapLevel? level;
    TweenHandle hop;

    protected override void Start()
    {
        if (figure.Skeleton.Data.FindSkin(Friend.Skin) is { } skin) figure.Skeleton.Skin = skin;
        figure.Skeleton.State.Set(Body, Idle, loop: true);
        Tween.Scale(light, 1.1f, 1).Ease(Ease.SineInOut).BackAndForth();
    }

    protected override void LateUpdate()
    {
        MapLevel next = LevelMapManager.Instance!.Next;
        level ??= next;
        if (next != level && !GameManager.IsScreenChanging) HopTo(next);
        light.LocalPosition = level.Transform.LocalPosition;
        if (!hop.IsRunning) Transform.LocalPosition = Beside(level);
    }

    /// <summary>On its right, but on the left of the last one, whose towers it would hide.</summary>
    static Vector3 Beside(MapLevel level)
    {
        bool isLast = level == LevelMapManager.Instance!.levels[^1];
        return level.Transform.LocalPosition + new Vector3(isLast ? -124 : 84, -46, 0);
    }

    void HopTo(MapLevel next)
    {
        const float Seconds = 0.7f, Height = 90;
        Vector3 from = Beside(level!);
        level = next;
        figure.Skeleton.State.Set(Body, "jump/bodyFrontBounce01", loop: false);
        figure.Skeleton.State.Queue(Body, Idle, loop: true);
        SoundManager.Play(Sounds.Effect("pet_chirp"));
        hop = Tween.Value(this, 0, 1, Seconds, share => Transform.LocalPosition =
            Vector3.Lerp(from, Beside(next), share) + new Vector3(0, 4 * Height * share * (1 - share), 0));
    }
}
