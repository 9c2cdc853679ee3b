namespace Mollips;

/// <summary>The pram of the hall.</summary>
public static class StrollerTemplate
{
    const string Picture = "house/furniture/stroller";

    /// <summary>Seconds of a roll, as long as the push of whoever rolls it.</summary>
    const float Push = 2.2f;

    static readonly StateMachine rolls = new StateMachine()
        .State("stands").To("rolls").If("MovementLoops").Blend(0.1f)
        .State("rolls", new Motion(Push, loops: true)
            .Move("body", (0, 0, 0), (0.7f, 0.36f, 0), (1.1f, 0.4f, 0), (1.9f, 0, 0))
            .Turn("body", (0, 0), (0.25f, 1.5f), (0.7f, -2), (0.95f, 1), (1.3f, -1.5f), (1.9f, 1.5f), (2.1f, 0))
            .Turn("body/wheel-l", (0, 0), (0.7f, -66), (1.1f, -73), (1.9f, 0))
            .Turn("body/wheel-r", (0, 0), (0.7f, -66), (1.1f, -73), (1.9f, 0))
            .Call(Push - 0.05f, nameof(Stroller.OnAnimationLoopComplete)))
        .To("stands").IfNot("MovementLoops").Blend(0.2f);

    public static Stroller Build(float x, float z)
    {
        SceneObject stroller = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(stroller);
        DrawnPiece.MakeUsable(stroller, new Vector3(4, 3, 1));
        foreach (string wheel in (ReadOnlySpan<string>)["wheel-l", "wheel-r"])
        {
            if (stroller.Child(wheel) is { } part) DrawnPiece.TurnRoundMiddle(part);
        }

        SceneObject body = DrawnPiece.MakeBody(stroller, near: "cover");
        Animator animator = stroller.Add(new Animator(rolls));
        Stroller item = stroller.Add(new Stroller
        {
            renderer = body.Child("front")?.Get<SpriteRenderer>(),
            animator = animator,
            parentingTransform = body.Transform,
            sleepSlots = [SleepTemplate.Place(Picture, "sleep", forAdults: false)],
            swingSlots = [new Slot()],
            rollSound = Sounds.Effect("pram_roll"),
        });
        animator.Receiver = item;
        SleepTemplate.AddSleep(item, item.ActivateSleep, beside: new Vector3(0, 0, -1.8f));

        // Far enough in front that the paws are never behind the bar, wherever the walk stops.
        SleepTemplate.AddSwing(item, (Resources.Drawing(Picture)?.Mark("push") ?? default).At(-0.2f));
        return item;
    }
}
