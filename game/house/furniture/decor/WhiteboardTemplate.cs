namespace Mollips;

/// <summary>The board of the second living room: its left half is for the drawing, its right half for doodles.</summary>
public static class WhiteboardTemplate
{
    const string Picture = "house/furniture/whiteboard";

    static readonly StateMachine hops = new StateMachine()
        .State("rest").To("hop").On("Click")
        .State("hop", new Motion(0.6f)
            .Move("body", (0, 0, 0), (0.08f, 0, -0.03f), (0.24f, 0, 0.35f), (0.4f, 0, 0), (0.48f, 0, 0.05f), (0.58f, 0, 0))
            .Turn("body", (0, 0), (0.2f, 2.5f), (0.38f, -1.5f), (0.58f, 0))
            .Call(0.4f, nameof(Whiteboard.BounceLandingEvent)))
        .To("rest").AtEnd();

    public static Whiteboard Build(float x, float z)
    {
        Artwork? drawing = Resources.Drawing(Picture);
        SceneObject board = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(board);
        DrawnPiece.MakeUsable(board, new Vector3(4.8f, 3.4f, 1));
        SceneObject body = DrawnPiece.MakeBody(board, near: "ledge"), parts = new("drawing", body), doodles = new("doodles", body);
        parts.Transform.LocalPosition = doodles.Transform.LocalPosition = new Vector3(0, 0, DrawnPiece.Inside);
        Animator animator = board.Add(new Animator(hops));
        Vector3 draw = Before(drawing?.Mark("draw")), scribble = Before(drawing?.Mark("scribble"));
        Whiteboard item = board.Add(new Whiteboard
        {
            renderer = body.Child("board")?.Get<SpriteRenderer>(),
            drawingSlots =
            [
                new WhiteboardSlot { positionOffset = draw, doodlingPositionOffset = scribble, dropIn = true, endSpeechBubble = true },
            ],
            partParentTransform = parts.Transform,
            doodleParentTransform = doodles.Transform,
            animator = animator,
            drawingSprites = [.. new[] { "rainbow", "flower", "ship" }.Select(name => Parts(drawing, name))],
            doodleSprites =
            [
                .. Looks(drawing, static name => name.StartsWith("doodle-", StringComparison.Ordinal))
                    .Select(static doodle => new WhiteboardSpriteSO { sprite = doodle.sprite.Centred }),
            ],
            doodlePlaces = [new(0.8f, 1.2f), new(1.55f, 1.75f), new(0.8f, 2.3f), new(1.55f, 1.15f), new(0.85f, 1.75f), new(1.6f, 2.4f)],
            jumpSound = Sounds.Effect("board_hop"),
            landingSound1 = Sounds.Effect("land_drop"),
            drawingSound = Sounds.Effect("chalk_draw"),
            cleaningSound = Sounds.Effect("cloth_wipe"),
        });
        animator.Receiver = item;
        board.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateDrawing,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = draw,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.SOCIAL, 20)],
        });
        return item;
    }

    /// <summary>On the floor in front of the board.</summary>
    static Vector3 Before(Vector2? mark)
    {
        const float Depth = -0.55f;
        return new Vector3(mark?.X ?? 0, Depth * Floor.Slope, Depth);
    }

    /// <summary>A drawing is made of "name-1", "name-2" and so on, each with other looks such as "name-1.b".</summary>
    static WhiteboardSpriteSO[][] Parts(Artwork? drawing, string name) =>
    [
        .. Enumerable.Range(1, 9).Select(part => $"{name}-{part}")
            .Select(part => Looks(drawing, look => look == part || look.StartsWith(part + ".", StringComparison.Ordinal)))
            .TakeWhile(static looks => looks.Length > 0),
    ];

    static WhiteboardSpriteSO[] Looks(Artwork? drawing, Func<string, bool> isOne) =>
        [.. (drawing?.Sprites ?? []).Where(sprite => isOne(sprite.Name)).Select(static sprite => new WhiteboardSpriteSO { sprite = sprite })];
}
