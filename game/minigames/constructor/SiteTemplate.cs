using static Mollips.CreatureParts;

namespace Mollips.ConstructorMinigame;

/// <summary>Builds the sandbox with all that stands in it.</summary>
static class SiteTemplate
{
    /// <summary>Who hides whom, from back to front; blocks have 0 and 1, and in the hand they are in front of all.</summary>
    const int Air = -10, Sand = -9, Walls = -8, Things = -7, Outlines = -2, BinBack = -1;

    const int BinFront = 2, Machines = 4, Board = 5, Toy = 6, Glitter = 7;

    const float Friction = 0.6f;

    /// <summary>Where toys are built: not quite in the middle, as the strip hangs on the right.</summary>
    public const float Middle = -0.6f;

    public static Template Outline { get; } = new("outline", () =>
    {
        SceneObject outline = new("outline");
        outline.Add(new SpriteRenderer { SortingOrder = Outlines });
        outline.Add(new TargetBlock { completedColor = Colour.Parse("#FFDB73") });
        return outline;
    });

    /// <param name="ornaments">What stands there only as an ornament, at the right edge.</param>
    /// <returns>All that stands about on the sand.</returns>
    public static SceneObject AddScenery(out SceneObject ornaments)
    {
        const float HalfBoard = 12, BoardHeight = 0.82f;
        SceneObject site = new("site"), surroundings = new("surroundings");
        Draw(site, "site/sky", Air).Add(new ViewFitter { From = 0, To = 12 });
        foreach (string part in (string[])["sun", "cloud-1", "cloud-2"]) Draw(surroundings, "site/" + part, Air);
        foreach (string part in (string[])["hills", "meadow"]) Draw(site, "site/" + part, Air);

        // High windows show more of the sky.
        foreach ((float x, float y) in ((float, float)[])[(0.8f, 6.5f), (-0.7f, 12.6f)])
        {
            Draw(surroundings, "site/cloud-2", Air, x - 3, y);
            Draw(surroundings, "site/cloud-1", Air, x, y + 2.6f);
        }

        foreach (float x in (float[])[-HalfBoard, 0])
        {
            Draw(site, "site/sand", Sand, x);

            // The lower ones show in high windows.
            for (int board = 0; board < 4; board++) Draw(surroundings, "site/board", Board, x, -board * BoardHeight);
        }

        ornaments = new("ornaments", surroundings);
        Draw(ornaments, "things/sign", Things, 4.8f, 0.2f);
        Draw(ornaments, "things/cone", Things, 5.36f, 0.2f).Transform.LocalScale = new Vector3(0.9f);
        foreach ((string thing, float x, float y) in ((string, float, float)[])[("castle", -3.7f, 0.3f), ("bucket", 2.5f, 0.24f)])
        {
            SceneObject picture = Draw(surroundings, "things/" + thing, Things, x, y);
            picture.Add(new SiteThing { picture = picture.Get<SpriteRenderer>()! });
        }

        AddSolid("floor", new Vector2(60, 4)).Transform.Position = new Vector3(0, -2, 0);
        return surroundings;
    }

    /// <summary>What is seen of a wall; <paramref name="side"/> is 1 at the left and -1 at the right.</summary>
    public static Transform AddWall(int side)
    {
        SceneObject wall = new("wall");
        wall.Transform.LocalScale = new Vector3(side, 1, 1);
        Draw(wall, "site/wall", Walls);
        return wall.Transform;
    }

    /// <summary>Keeps blocks on the screen.</summary>
    public static Collider2D AddWallCollider() => AddSolid("wall collider", new Vector2(1, 60)).Get<Collider2D>()!;

    public static Transform AddFormation(out SpriteRenderer toy, out Effect celebration)
    {
        SceneObject formation = new("formation");
        formation.Transform.Position = new Vector3(Middle, 0, 0);
        toy = new SceneObject("toy", formation, active: false).Add(new SpriteRenderer { SortingOrder = Toy });
        SceneObject glitter = Effects.Celebration.Copy();
        glitter.Transform.Position = new Vector3(Middle, 2.4f, 0);
        foreach (Effect effect in glitter.GetAllInChildren<Effect>()) effect.SortingOrder = Glitter;
        celebration = glitter.Get<Effect>()!;
        return formation.Transform;
    }

    public static Dumpster AddDumpster(SceneObject surroundings)
    {
        const string Picture = "constructor/bin";
        Artwork? parts = Resources.Drawing(Picture);
        Vector2 hinge = parts?.Mark("hinge") ?? default;
        SceneObject bin = new("bin", surroundings), body = new("body", bin);
        bin.Transform.Position = new Vector3(-6.52f, -0.36f, 0);
        bin.Transform.LocalScale = new Vector3(0.92f);
        Draw(body, "bin/inside", BinBack);
        SceneObject head = new("head", body), mouth = new("mouth", body);
        head.Transform.LocalPosition = hinge.At(-0.01f);
        Draw(head, "bin/lid", BinBack, -hinge.X, -hinge.Y);
        SceneObject eyes = Draw(head, "bin/eyes", BinBack, -hinge.X, -hinge.Y);
        eyes.Transform.Position += new Vector3(0, 0, -0.01f);
        Draw(body, "bin/front", BinFront);
        mouth.Transform.LocalPosition = (parts?.Mark("mouth") ?? default).At(0);
        Animator animator = bin.Add(new Animator(BinMotions(parts)));
        Dumpster dumpster = bin.Add(new Dumpster
        {
            blockDistanceToAppear = 1,
            dumpsterChild = mouth.Transform,
            particleSystem = mouth.Add(new Effect(Crumbs) { PlaysByItself = false, SortingOrder = BinFront + 1 }),
            animator = animator,
            dumpsterSFX = Sounds.Effect("bin_munch"),
        });
        animator.Receiver = dumpster;
        bin.Add(new BinWatch
        {
            animator = animator,
            eyes = eyes.Get<SpriteRenderer>()!,
            joy = Sounds.Effect("pet_giggle"),
        });
        return dumpster;
    }

    public static Bulldozer AddBulldozer(Collider2D rightWall)
    {
        const float DriverSize = 0.72f, InFront = -0.01f;
        Artwork? parts = Resources.Drawing("constructor/bulldozer");
        SceneObject machine = new("bulldozer");
        Draw(machine, "bulldozer/shadow", Machines);
        Draw(machine, "bulldozer/back", Machines).Transform.LocalPosition = new Vector3(0, 0, InFront);
        SceneObject driver = new("driver", machine);
        driver.Transform.LocalPosition = (parts?.Mark("driver") ?? default).At(2 * InFront);
        driver.Transform.LocalScale = new Vector3(AdultSize * DriverSize);
        SkeletonRenderer creature = driver.Add(new SkeletonRenderer("creature", "animals/bunny") { SortingOrder = Machines });
        creature.Skeleton.State.Set((int)AnimationTrack.TrackBody, "idle/bodyFrontIdle03", loop: true);
        creature.Skeleton.State.Set((int)AnimationTrack.TrackFace, "emotions/facePositive01", loop: true);
        int layer = 3;
        foreach (string part in (string[])["blade", "body", "roof"])
        {
            Draw(machine, "bulldozer/" + part, Machines).Transform.LocalPosition = new Vector3(0, 0, layer++ * InFront);
        }

        List<Transform> wheels = [.. ((string[])["wheel-1", "wheel-2"]).Select(mark =>
        {
            Transform wheel = Draw(machine, "bulldozer/wheel", Machines).Transform;
            wheel.LocalPosition = (parts?.Mark(mark) ?? default).At(layer * InFront);
            return wheel;
        })];
        machine.Add(new BoxCollider2D { Centre = new Vector2(2.35f, 1.25f), Size = new Vector2(0.3f, 2.5f) });
        machine.Add(new BoxCollider2D { Centre = new Vector2(0.05f, 0.85f), Size = new Vector2(4.3f, 1.7f) });
        machine.Add(new Body2D { Type = BodyType.Driven, Friction = Friction });
        SceneObject exhaust = new("dust", machine);
        exhaust.Transform.LocalPosition = new Vector3(-2.4f, 0.3f, 0);
        Vector3 start = new(-14, 0, 0);
        machine.Transform.Position = start;
        return machine.Add(new Bulldozer
        {
            startPos = start,
            endPos = new Vector3(14, 0, 0),
            speed = 0.22f,
            wheelSpeed = 2400,
            wheels = wheels,
            rightWallCollider = rightWall,
            dust = exhaust.Add(new Effect(Dust) { PlaysByItself = false, SortingOrder = Machines }),
            driveBySFX = Sounds.Effect("truck_pass"),
            animalShoutSFX = Sounds.AllTakes("pet_shout"),
        });
    }

    static Particles Crumbs => new()
    {
        Picture = Resources.Sprite("ui/particles/spark"),
        Burst = (4, 4),
        Life = (0.5f, 0.8f),
        Speed = (3, 5),
        Direction = (30, 150),
        Drag = 3,
        Radius = 0.5f,
    };

    static Particles Dust => new()
    {
        Picture = Resources.Sprite("ui/particles/puff"),
        Burst = (3, 3),
        Loops = true,
        Duration = 0.3f,
        Life = (0.5f, 0.8f),
        Size = (0.7f, 1.1f),
        Growth = 1.4f,
        Speed = (0.5f, 1.5f),
        Direction = (100, 180),
        Flatness = 0.5f,
        Radius = 0.2f,
    };

    static StateMachine BinMotions(Artwork? parts)
    {
        const float Asleep = -1.34f, Peeping = -1.05f, TooFar = 0.08f, Open = 32;
        Sprite awake = parts?.Sprite("eyes") ?? Sprite.Plain, shut = parts?.Sprite("eyes.shut") ?? Sprite.Plain;
        return new StateMachine()
            .State("asleep", new Motion(1).Move("body", (0, 0, Asleep)).Show("body/head/eyes", (0, shut)))
            .To("awake").If("appear")
            .To("looks on").If("watches").Blend(0.2f)
            .State("looks on", new Motion(1).Move("body", (0, 0, Peeping)).Show("body/head/eyes", (0, awake)))
            .To("awake").If("appear").Blend(0.1f)
            .To("is glad").On("glad")
            .To("asleep").IfNot("watches").Blend(0.4f)
            .State("is glad", new Motion(0.9f)
                .Move("body", (0, 0, Peeping), (0.15f, 0, -0.6f), (0.3f, 0, Peeping), (0.45f, 0, -0.7f), (0.6f, 0, Peeping))
                .Show("body/head/eyes", (0, parts?.Sprite("eyes.glad") ?? Sprite.Plain)))
            .To("looks on").AtEnd()
            .State("awake", new Motion(0.5f)
                .Move("body", (0, 0, Asleep), (0.3f, 0, TooFar), (0.4f, 0, 0))
                .Turn("body/head", (0, 0), (0.3f, 0), (0.5f, Open))
                .Show("body/head/eyes", (0, awake)))
            .To("eats").On("eatBlock").Blend(0.1f)
            .To("falls asleep").IfNot("appear").Blend(0.1f)
            .State("eats", new Motion(0.9f)
                .Turn("body/head", (0, Open), (0.2f, Open), (0.25f, 0))
                .Scale(
                    "body", (0, 1, 1), (0.25f, 1, 1), (0.33f, 1.06f, 0.94f), (0.4f, 1, 1), (0.48f, 1.06f, 0.94f), (0.55f, 1, 1))
                .Show("body/head/eyes", (0, awake))
                .Call(0.25f, nameof(Dumpster.EatBlockAnimatorTrigger)))
            .To("opens").If("appear").AtEnd()
            .To("sinks").AtEnd()
            .State("opens", new Motion(0.2f).Turn("body/head", (0, 0), (0.2f, Open)).Show("body/head/eyes", (0, awake)))
            .To("eats").On("eatBlock").Blend(0.1f)
            .To("falls asleep").IfNot("appear").Blend(0.1f)
            .State("falls asleep", new Motion(0.2f).Turn("body/head", (0, Open), (0.2f, 0)).Show("body/head/eyes", (0, awake)))
            .To("sinks").AtEnd()
            .State("sinks", new Motion(0.3f).Move("body", (0, 0, 0), (0.3f, 0, Asleep)).Show("body/head/eyes", (0, awake), (0.2f, shut)))
            .To("asleep").AtEnd();
    }

    static SceneObject AddSolid(string name, Vector2 size)
    {
        SceneObject solid = new(name);
        solid.Add(new BoxCollider2D { Size = size });
        solid.Add(new Body2D { Type = BodyType.Still, Friction = Friction });
        return solid;
    }

    static SceneObject Draw(SceneObject parent, string sprite, int order, float x = 0, float y = 0)
    {
        SceneObject picture = new(sprite[(sprite.LastIndexOf('/') + 1)..], parent);
        picture.Transform.LocalPosition = new Vector3(x, y, 0);
        picture.Add(new SpriteRenderer { Sprite = Resources.Sprite("constructor/" + sprite), SortingOrder = order });
        return picture;
    }
}
