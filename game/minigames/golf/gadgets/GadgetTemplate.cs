namespace Mollips.Golf;

/// <summary>Builds what the coloured buttons work. Sizes, masses and strengths belong together: the levels were tried with them.</summary>
static class GadgetTemplate
{
    const float HingeFriction = 0.1f;

    /// <summary>Seconds that an arm, a wing and a spring need for their whole way.</summary>
    const float Stroke = 0.25f, PullTime = 0.6f;

    public static void AddFlipper(SceneObject level, LevelData.Piece piece)
    {
        const float Length = 1.4f, Hub = 0.3f, Tip = 0.26f;
        SceneObject root = Begin(level, "flipper", piece), arm = Part("arm", root, piece.turn), shape = new("shape", arm);

        // Drawn and made for the right side: the arm points to the left.
        float slope = (Hub - Tip) / Length;
        Vector2 tip = new(-Length, 0), above = new(-slope, MathF.Sqrt(1 - (slope * slope))), below = above with { Y = -above.Y };
        shape.Add(new CircleCollider2D { Radius = Hub });
        shape.Add(new CircleCollider2D { Radius = Tip, Centre = tip });
        shape.Add(new PolygonCollider2D { Points = [above * Hub, tip + (above * Tip), tip + (below * Tip), below * Hub] });
        PieceArt.DrawUnder(shape, "golf/flipper/under." + piece.colour, PieceArt.Flippers, 0.09f);
        PieceArt.Draw(shape, "golf/flipper/arm." + piece.colour, PieceArt.Flippers + 1);
        PieceArt.DrawSign(arm, piece.colour, PieceArt.Flippers + 2, 0.6f);
        Flipper flipper = new()
        {
            interactableColor = piece.Colour,
            interactableType = InteractableType.Flipper,

            // A ball that lies beneath it needs the time to roll out.
            shortestPress = 2 * Stroke,
            side = piece.side == "left" ? FlipperSide.Left : FlipperSide.Right,
            power = 115,
            shape = shape.Transform,
            rotatingRigidBody = arm.Add(new Body2D { Mass = 16, Friction = HingeFriction, SpinDrag = 0.5f, MaySleep = false }),
            hinge = arm.Add(new HingeJoint2D()),
            OnButtonDownSound = Sounds.Effect("golf_flip"),
            OnButtonUpSound = Sounds.Effect("golf_flop"),
        };
        flipper.UpdateFlipperSide();
        root.Add(flipper);
    }

    public static void AddDoubleDoor(SceneObject level, LevelData.Piece piece)
    {
        // The wings hang down a little: a ball rolls to where they meet, and falls through as soon as they open.
        const float Width = 2.6f, Swing = 80, Sag = 2;
        SceneObject root = Begin(level, "double door", piece);
        bool isTrapdoor = PieceArt.Direction(piece.turn).X < 0;
        Vector2 half = PieceArt.Direction(piece.turn) * (Width / 2);
        (Body2D left, HingeJoint2D leftHinge) = Wing("left wing", -half, 1, (0, Swing));
        (Body2D right, HingeJoint2D rightHinge) = Wing("right wing", half, -1, (-Swing, 0));
        root.Add(new DoubleDoor
        {
            interactableColor = piece.Colour,
            interactableType = InteractableType.DoubleDoor,
            shortestPress = Stroke,
            rotatingRigidBodyLeft = left,
            hingeLeft = leftHinge,
            rotatingRigidBodyRight = right,
            hingeRight = rightHinge,
            OnButtonDownSound = Sounds.Effect("golf_door_open"),
            OnButtonUpSound = Sounds.Effect("golf_door_close"),
        });

        (Body2D Body, HingeJoint2D Hinge) Wing(string name, Vector2 place, float way, (float Least, float Most) limits)
        {
            // Round at the hinge, straight where the wings meet. A trapdoor hangs upside down, but its light still comes from above.
            const float Radius = 0.25f, Gap = 0.02f, End = (Width / 2) - Gap;
            SceneObject wing = Part(name, root, piece.turn), shape = new("shape", wing);
            wing.Transform.LocalPosition = place.At(0);
            shape.Transform.LocalScale = new Vector3(way, isTrapdoor ? -1 : 1, 1);
            shape.Transform.LocalAngle = way * (isTrapdoor ? Sag : -Sag);
            shape.Add(new CircleCollider2D { Radius = Radius });
            shape.Add(new PolygonCollider2D { Points = [new(0, Radius), new(0, -Radius), new(End, -Radius), new(End, Radius)] });
            PieceArt.DrawUnder(shape, "golf/double-door/under." + piece.colour, PieceArt.Doors, 0.07f);
            PieceArt.Draw(shape, "golf/double-door/wing." + piece.colour, PieceArt.Doors + 1);
            PieceArt.DrawSign(wing, piece.colour, PieceArt.Doors + 2, 0.48f);
            Body2D body = wing.Add(new Body2D { Mass = 420, Friction = HingeFriction, SpinDrag = 1, MaySleep = false });
            return (body, wing.Add(new HingeJoint2D { Limits = limits }));
        }
    }

    public static void AddSlidingDoor(SceneObject level, LevelData.Piece piece)
    {
        const float Length = 2.2f, Thickness = 0.5f, Travel = 2.5f, CogBack = 0.95f;
        SceneObject root = Begin(level, "sliding door", piece);
        Vector2 back = -PieceArt.Direction(piece.turn);
        SceneObject here = new("closed", root), away = new("open", root);
        away.Transform.LocalPosition = (back * Travel).At(0);
        if (piece.begins == "closed") (here, away) = (away, here);

        SceneObject plank = Part("plank", root, piece.turn);
        plank.Transform.LocalPosition = away.Transform.LocalPosition;
        plank.Add(new LineCollider2D { Points = [Vector2.Zero, new(Length, 0)], Thickness = Thickness });
        PieceArt.DrawUnder(plank, "golf/sliding-door/under." + piece.colour, PieceArt.Planks, 0.07f);
        PieceArt.Draw(plank, "golf/sliding-door/plank." + piece.colour, PieceArt.Planks + 1);

        SceneObject wheel = new("wheel", root);
        wheel.Transform.LocalPosition = (back * CogBack).At(0);
        SceneObject cog = PieceArt.Draw(wheel, "golf/sliding-door/cog", PieceArt.Cogs).Owner;
        PieceArt.Draw(wheel, "golf/sliding-door/hub." + piece.colour, PieceArt.Cogs + 1);
        PieceArt.DrawSign(wheel, piece.colour, PieceArt.Cogs + 2, 0.56f);
        root.Add(new SlidingDoor
        {
            interactableColor = piece.Colour,
            interactableType = InteractableType.SlidingDoor,
            slidingObject = plank.Add(new Body2D { Type = BodyType.Driven }),
            cogObject = cog,
            openPosition = away.Transform,
            closedPosition = here.Transform,

            // If it were faster, the physics would look ahead all the while, and that makes rubbish.
            doorMoveSpeed = 2.4f,
            cogMoveSpeed = 2.8f,
            OnButtonUpSound = Sounds.Effect("golf_slide"),
        });
    }

    public static void AddSpring(SceneObject level, LevelData.Piece piece)
    {
        const float Width = 2, Height = 0.4f, Rest = 1.4f, Pull = 0.8f, TopAnchor = 0.6f, BaseAnchor = -0.8f;
        SceneObject root = Begin(level, "spring", piece);
        root.Transform.LocalAngle = piece.turn;
        Vector2 end = new((Width - Height) / 2, 0);

        SceneObject foot = PieceArt.Draw(root, "golf/spring/base", PieceArt.Springs).Owner;
        (foot.Tag, foot.Layer) = (LevelManager.WallTag, GameLayers.GolfTrack);
        LineCollider2D lower = foot.Add(new LineCollider2D { Points = [-end, end], Thickness = Height });
        Body2D ground = foot.Add(new Body2D { Type = BodyType.Still, Friction = 0.4f, Bounce = 0.25f });
        Transform[] rings = new Transform[3];
        for (int i = 0; i < rings.Length; i++) rings[i] = PieceArt.Draw(root, "golf/spring/ring", PieceArt.Springs + 1 + i).Transform;

        SceneObject top = Part("top", root, 0);
        top.Transform.LocalPosition = new Vector3(0, Rest, 0);
        LineCollider2D upper = top.Add(new LineCollider2D { Points = [-end, end], Thickness = Height });
        PieceArt.Draw(top, "golf/spring/top." + piece.colour, PieceArt.Springs + 4);
        PieceArt.DrawSign(top, piece.colour, PieceArt.Springs + 5, 0.5f, -0.05f);
        top.Add(new Body2D { Mass = 0.3f, IsUpright = true, MaySleep = false });
        root.Add(new Spring
        {
            interactableColor = piece.Colour,
            interactableType = InteractableType.Spring,
            shortestPress = PullTime,
            power = 10.5f,
            topPlatform = upper,
            basePlatform = lower,
            rings = rings,
            sliderJoint = top.Add(new SliderJoint2D
            {
                To = ground,
                Direction = PieceArt.Direction(piece.turn + 90),
                Limits = (-Pull, 0),
            }),
            springJoint = top.Add(new SpringJoint2D
            {
                To = ground,
                Anchor = new Vector2(0, TopAnchor),
                OtherAnchor = new Vector2(0, BaseAnchor),
                Frequency = 10,
                Damping = 0.1f,
            }),
            OnButtonDownSound = Sounds.Effect("golf_spring_pull"),
            OnButtonUpSound = Sounds.Effect("game_spring"),
        });
    }

    static SceneObject Begin(SceneObject level, string name, LevelData.Piece piece)
    {
        SceneObject root = new(name, level) { Tag = LevelManager.InteractableTag };
        root.Transform.LocalPosition = piece.Place.At(0);
        return root;
    }

    /// <summary>Something that moves, and touches nothing but the ball.</summary>
    static SceneObject Part(string name, SceneObject root, float turn)
    {
        SceneObject part = new(name, root) { Layer = GameLayers.GolfGadget };
        part.Transform.LocalAngle = turn;
        return part;
    }
}
