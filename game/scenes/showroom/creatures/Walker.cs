namespace Mollips.Showroom;

/// <summary>Walks to and fro across a room, and looks at the player for a while at each end.</summary>
sealed class Walker : Component
{
    const float Speed = 3;

    public required float Left { get; init; }

    public required float Right { get; init; }

    protected override void Start() => Run(Stroll());

    IEnumerator<Wait> Stroll()
    {
        AnimationState state = Get<SkeletonRenderer>()!.Skeleton.State;
        while (true)
        {
            for (int way = 1; way >= -1; way -= 2)
            {
                string side = way > 0 ? "Right" : "Left";
                state.Set(0, $"movement/body{side}Walk01", loop: true);
                while (way > 0 ? Transform.Position.X < Right : Transform.Position.X > Left)
                {
                    Transform.Position += new Vector3(way * Speed * Time.Delta * Transform.LocalScale.X / CreatureParts.AdultSize, 0, 0);
                    yield return Wait.NextFrame;
                }

                yield return Wait.Seconds(state.Set(0, $"movement/body{side}Stop01", loop: false).Duration);
                yield return Wait.Seconds(state.Set(0, "idle/bodyFrontIdle02", loop: false).Duration);
            }
        }
    }
}
