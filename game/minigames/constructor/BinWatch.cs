namespace Mollips.ConstructorMinigame;

/// <summary>The bin looks on from the sand: it wakes when a block moves, follows it with its eyes, and is glad when it sits.</summary>
public sealed class BinWatch : Component
{
    /// <summary>Seconds until it falls asleep again.</summary>
    const float Attention = 3;

    /// <summary>A block that settles can fill its outline and leave it again, several times in a second: it is glad once.</summary>
    const float Gladness = 1;

    public required Animator animator;
    public required SpriteRenderer eyes;
    public SoundItem? joy;

    Vector3 straightAhead;
    float lastMove = float.NegativeInfinity, lastJoy = float.NegativeInfinity;
    int filled;

    protected override void Wake() => straightAhead = eyes.Transform.LocalPosition;

    protected override void LateUpdate()
    {
        if (GameManager.Instance is not { IsBuilding: true } site) return;
        if (site.activeBlocks.Find(static block => !block.IsIdle) is { } moving)
        {
            lastMove = Time.Now;
            LookAt(moving.Transform.Position);
        }

        animator.Set("watches", Time.Now < lastMove + Attention);
        int before = filled;
        filled = 0;
        foreach (TargetBlock outline in site.targetBlocks)
        {
            if (outline.Owner.IsActive && outline.Completed) filled++;
        }

        if (filled <= before || Time.Now < lastJoy + Gladness) return;
        lastJoy = Time.Now;
        animator.SetTrigger("glad");
        SoundManager.Play(joy);
    }

    void LookAt(Vector3 place)
    {
        const float Reach = 0.11f, Near = 1, Quickness = 12;
        Vector2 way = (place - eyes.WorldBounds.Centre).XY();
        Vector3 goal = straightAhead + (way * (Reach / MathF.Max(way.Length(), Near))).At(0);
        eyes.Transform.LocalPosition = Vector3.Lerp(eyes.Transform.LocalPosition, goal, 1 - MathF.Exp(-Quickness * Time.Delta));
    }
}
