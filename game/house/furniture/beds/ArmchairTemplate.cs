namespace Mollips;

/// <summary>The rocking chair of the living room.</summary>
public static class ArmchairTemplate
{
    const string Picture = "house/furniture/armchair";

    /// <summary>Seconds of a rock, as long as the push of whoever rocks.</summary>
    const float Rock = 2;

    static readonly StateMachine rocks = new StateMachine()
        .State("rests").To("rocks").If("Swinging").To("nods").On("SwingTrigger")
        .State("rocks", Roll(new Motion(Rock, loops: true), 0, 5, -5, 0).Call(0, nameof(Armchair.PlaySwingAnimation)))
        .To("rests").IfNot("Swinging").Blend(0.4f)
        .State("nods", Roll(new Motion(Rock), 0, 8, -6, 3, -1.5f, 0).Call(0, nameof(Armchair.PlaySwingAnimation)))
        .To("rocks").If("Swinging").Blend(0.2f).To("rests").AtEnd();

    public static Armchair Build(float x, float z)
    {
        SceneObject chair = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(chair);
        DrawnPiece.MakeUsable(chair, new Vector3(3.8f, 2.9f, 1));
        SceneObject body = DrawnPiece.MakeBody(chair, near: "body-front");
        Animator animator = chair.Add(new Animator(rocks));
        Armchair item = chair.Add(new Armchair
        {
            renderer = body.Child("body-back")?.Get<SpriteRenderer>(),
            animator = animator,
            armchairBodyTransform = body.Transform,
            sleepSlots = [SleepTemplate.Place(Picture, "sleep", forAdults: true), SleepTemplate.Place(Picture, "perch", forAdults: true)],
            swingSlots = [new Slot()],
            swingSound = Sounds.Effect("chair_swing"),
        });
        item.sleepSlots[1].birdOnly = true;
        item.sleepSlots[1].positionOffset.Z = DrawnPiece.Inside / 2;
        animator.Receiver = item;
        SleepTemplate.AddSleep(item, item.ActivateSleep, beside: new Vector3(0, 0, -1.8f));
        SleepTemplate.AddSwing(item, new Vector3(2.5f, 0, -0.2f));
        return item;
    }

    /// <summary>It rolls on its runners: so it moves to the side to which it tips.</summary>
    static Motion Roll(Motion motion, params float[] degrees)
    {
        const float Radius = 1.6f;
        float step = motion.Seconds / (degrees.Length - 1);
        return motion
            .Turn("body", [.. degrees.Select((angle, i) => (i * step, angle))])
            .Move("body", [.. degrees.Select((angle, i) => (i * step, -Radius * float.DegreesToRadians(angle), 0f))]);
    }
}
