namespace Mollips;

/// <summary>The toy airplane of the living room.</summary>
public static class ToyAirplaneTemplate
{
    /// <summary>Seconds of a flight up and down; each ride is a few of them.</summary>
    public const float Loop = 2;

    const string Picture = "house/furniture/toy-airplane";

    static readonly StateMachine flights = new StateMachine()
        .State("stands").To("flies").If("AirplaneActive").Blend(0.3f)
        .State("flies", Spin(new Motion(Loop, loops: true)
            .Move("body", (0, 0, 0.1f), (0.5f, -0.12f, 0.25f), (1, 0, 0.4f), (1.5f, 0.12f, 0.25f), (Loop, 0, 0.1f))
            .Turn("body", (0, 0), (0.5f, 7), (1, 0), (1.5f, -7), (Loop, 0))))
        .To("stands").IfNot("AirplaneActive").Blend(0.4f);

    public static ToyAirplane Build(float x, float z)
    {
        SceneObject plane = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(plane);
        DrawnPiece.MakeUsable(plane, new Vector3(3.8f, 2, 1));
        SceneObject body = DrawnPiece.MakeBody(plane, near: "front");
        body.Child("stand")?.Transform.SetParent(plane.Transform);
        if (body.Child("propeller") is { } propeller) DrawnPiece.TurnRoundMiddle(propeller);
        ToyAirplane item = plane.Add(new ToyAirplane
        {
            renderer = body.Child("front")?.Get<SpriteRenderer>(),
            animator = plane.Add(new Animator(flights)),
            planeBodyTransform = body.Transform,
            rideSlots =
            [
                new Slot
                {
                    positionOffset = (Resources.Drawing(Picture)?.Mark("ride") ?? default).At(DrawnPiece.Inside),
                    jumpIn = true,
                    dropIn = true,
                    endSpeechBubble = true,
                },
            ],
        });
        plane.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateAirplane,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(0, 0, -1.4f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.SOCIAL, 20)],
        });
        return item;
    }

    /// <summary>Seen from the side, its blades get short and long again.</summary>
    static Motion Spin(Motion motion)
    {
        const int Turns = 12;
        return motion.Scale(
            "body/propeller",
            [.. Enumerable.Range(0, (2 * Turns) + 1).Select(static half => (half * Loop / (2 * Turns), 1f, half % 2 == 0 ? 1f : -1f))]);
    }
}
