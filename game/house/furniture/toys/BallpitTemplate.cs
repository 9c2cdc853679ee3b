namespace Mollips;

/// <summary>The ball pit of the second living room.</summary>
public static class BallpitTemplate
{
    const string Picture = "house/furniture/ball-pit", BallPicture = "house/furniture/ball-pit-ball/ball";

    static readonly Template ball = new("ball", static () =>
    {
        SceneObject ball = new("ball") { Layer = Layers.IgnoreRaycast };
        ball.Add<SpriteRenderer>();
        ball.Add(new CircleCollider2D { Radius = 0.2f });
        ball.Add(new Body2D { Mass = 0.2f, Friction = 0.2f, Bounce = 0.45f, Drag = 0.3f, SpinDrag = 1 });
        return ball;
    });

    public static Ballpit Build(float x, float z)
    {
        SceneObject pit = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(pit);
        DrawnPiece.MakeUsable(pit, new Vector3(4.2f, 1.5f, 1));
        SceneObject body = DrawnPiece.MakeBody(pit, near: "front");

        // These only show in the drawing how full it is.
        body.Child("balls-front")?.SetActive(false);
        SceneObject basin = new("basin", pit) { Layer = Layers.IgnoreRaycast }, balls = new("balls", pit);
        basin.Add(new LineCollider2D { Points = [new(-1.95f, 4.5f), new(-1.95f, 0.78f), .. Bottom(), new(1.95f, 0.78f), new(1.95f, 4.5f)] });
        basin.Add(new Body2D { Type = BodyType.Still, Friction = 0 });
        Ballpit item = pit.Add(new Ballpit
        {
            renderer = body.Child("front")?.Get<SpriteRenderer>(),
            ballpitSlots =
            [
                new Slot
                {
                    positionOffset = (Resources.Drawing(Picture)?.Mark("play") ?? default).At(DrawnPiece.Inside),
                    jumpIn = true,
                    dropIn = true,
                    endSpeechBubble = true,
                },
            ],
            ballCount = 18,
            ballPrefab = ball,
            ballParent = balls.Transform,
            ballMaterials =
            [
                .. new[] { "", ".honey", ".sky", ".teal", ".lilac" }
                    .Select(static colour => Resources.Sprite(BallPicture + colour)?.Centred).OfType<Sprite>(),
            ],
            splashSound = Sounds.Effect("ball_bounce"),
            animalCollider = MakePusher(pit),
        });
        pit.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateBallpit,
            baseScore = 40,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(0, 0, -1.8f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 80), new(ANIMAL_NEEDS.ENERGY, -10)],
        });
        return item;
    }

    /// <summary>Round, as the near rim is drawn.</summary>
    static IEnumerable<Vector2> Bottom()
    {
        const int Steps = 8;
        for (int i = 1; i < Steps; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / Steps);
            yield return new Vector2(-1.95f * cos, 0.78f - (0.7f * sin));
        }
    }

    static BallPitAnimalCollider MakePusher(SceneObject pit)
    {
        SceneObject pusher = new("pusher", pit) { Layer = Layers.IgnoreRaycast };
        BoneFollower follower = pusher.Add(new BoneFollower { Bone = "bodyCenter", FollowsZ = false, Enabled = false });
        CircleCollider2D shape = pusher.Add(new CircleCollider2D { Radius = 0.36f, Enabled = false });
        pusher.Add(new Body2D { Type = BodyType.Driven });
        return pusher.Add(new BallPitAnimalCollider { boneFollower = follower, collider = shape });
    }
}
