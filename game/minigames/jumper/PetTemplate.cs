using static Mollips.CreatureParts;

namespace Mollips.JumperV3;

/// <summary>Builds the pet with the boosters that it can wear.</summary>
static class PetTemplate
{
    /// <summary>How long a burst of particles takes, until the next one can begin.</summary>
    const float Burst = 0.1f;

    /// <summary>On the path, in front of the house.</summary>
    static readonly Vector3 start = new(0, -3, 0);

    /// <summary>Gives the game its pet.</summary>
    public static void Build(GameManager game)
    {
        SceneObject pet = new("pet");
        pet.Transform.Position = start;
        pet.Transform.LocalScale = new Vector3(AdultSize);
        SkeletonRenderer figure = pet.Add(new SkeletonRenderer("creature", "animals/cat") { SortingOrder = (int)JumperOrder.Pet });
        SceneObject gear = new("gear", pet);
        gear.Transform.LocalScale = new Vector3(1 / AdultSize);
        CircleCollider2D magnetReach = new() { IsTrigger = true };
        SpriteRenderer shadow = new SceneObject("shadow", gear).Add(
            new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow.white"), SortingOrder = (int)JumperOrder.Items });
        game.player = new PlayerController
        {
            gameManager = game,
            levelGenerator = game.levelGenerator,
            figure = figure,
            jumpingController = MakeJump(),
            magnetRangeCollider = magnetReach,
            shadow = shadow,
            idleAnimation = Animation("idle/bodyFrontIdle03"),
            fallAnimation = Animation("jump/bodyFrontFall01"),
            landAnimation = Animation("jump/bodyRightLand01"),
            mountJetpackAnimation = Animation("jump/bodyFrontJetpackStart01"),
            flyUpAnimation = Animation("jump/bodyFrontJetpack01"),
            cheerAnimation = Animation("reactions/bodyFrontWin06"),
            jumpStartLeftAnimation = Animation("jump/bodyLeftHopStart01"),
            jumpStartRightAnimation = Animation("jump/bodyRightHopStart01"),
            jumpLeftAnimation = Animation("jump/bodyLeftHop01"),
            jumpRightAnimation = Animation("jump/bodyRightHop01"),
            jumpOnParticle = AddEffect(gear, Dust, JumperOrder.Gear),
            leafBreakParticle = AddEffect(gear, Crumbs, JumperOrder.Front),
            collectCurrencyParticle = AddEffect(gear, Twinkle, JumperOrder.Front, y: 1),
            jumpSound = Sounds.Effect("jump_floor"),
            fallSound = Sounds.Effect("pet_fall"),
            reactionJumpSounds = NowAndThen("pet_chirp"),
            reactionfallSounds = Sounds.AllTakes("pet_surprise"),
            reactionUseBoostSounds = Sounds.AllTakes("pet_giggle"),
            reactionWinSounds = Sounds.AllTakes("pet_happy"),
        };
        pet.Add(game.player.jumpingController);
        pet.Add(game.player);
        gear.Add(magnetReach);
        gear.Add(new MagnetCollider { gameManager = game, reach = magnetReach });
        SceneObject body = new("body", gear);
        CircleCollider2D bodyReach = body.Add(new CircleCollider2D { Centre = new Vector2(0, 1.1f), Radius = 1.1f, IsTrigger = true });
        body.Add(new JetpackCollider { gameManager = game, body = bodyReach });
    }

    public static Jetpack AddJetpack(GameManager game)
    {
        SceneObject gear = GearOf(game), rocket = new("jetpack", gear);
        // It swings about its middle, and its flames grow from where they come out.
        Vector3 middle = new(0, 0.66f, 0), nozzle = new(0, 0.2f, 0.01f);
        rocket.Transform.LocalPosition = middle;
        SceneObject flames = new("flames", rocket);
        flames.Transform.LocalPosition = nozzle - middle;
        AddPicture(flames, "flames", JumperOrder.Gear).Transform.LocalPosition = -nozzle;
        AddPicture(rocket, "jetpack", JumperOrder.Gear).Transform.LocalPosition = -middle;
        rocket.Add(new Animator(new StateMachine().State(
            "burns", new Motion(0.16f, loops: true).Scale("flames", (0, 1, 0.85f), (0.08f, 1, 1.15f), (0.16f, 1, 0.85f)))));
        return gear.Add(new Jetpack
        {
            gameManager = game,
            rocketOnPlayer = rocket,
            jetpackParticleOnPlayer =
                [AddEffect(gear, Smoke, JumperOrder.Gear, x: -0.6f), AddEffect(gear, Smoke, JumperOrder.Gear, x: 0.6f)],
            rocketStartSound = Sounds.Effect("rocket_start"),
            rocketInUseSound = Sounds.Effect("rocket_fly"),
            rocketEndSound = Sounds.Effect("rocket_end"),
        });
    }

    public static RewardsMagnet AddMagnet(GameManager game)
    {
        SceneObject gear = GearOf(game), magnet = new("magnet", gear);
        AddPicture(magnet, "aura", JumperOrder.Gear);
        for (int i = 0; i < 2; i++)
        {
            SceneObject ring = new("ring", magnet);
            ring.Transform.LocalPosition = new Vector3(0, 1.1f, 0);
            SpriteRenderer picture = AddPicture(ring, "ring", JumperOrder.Gear);
            picture.Transform.LocalPosition = new Vector3(0, -1.1f, 0);
            ring.Add(new MagnetRing { picture = picture, delay = i / 2f });
        }

        AddPicture(magnet, "magnet", JumperOrder.Front);
        magnet.Add(new Animator(new StateMachine().State(
            "bobs", new Motion(1, loops: true).Move("magnet", (0, 0, 0), (0.5f, 0, 0.08f), (1, 0, 0)))));
        return gear.Add(new RewardsMagnet
        {
            gameManager = game,
            magnetParticleOnPlayer = magnet,
            magnetStartSound = Sounds.Effect("magnet_start"),
            magnetInUseSound = Sounds.Effect("magnet_hum"),
            magnetEndSound = Sounds.Effect("magnet_end"),
        });
    }

    public static JumperCoinGenerator AddCoinGenerator(GameManager game) => GearOf(game).Add(new JumperCoinGenerator
    {
        gameManager = game,
        StartSound = Sounds.Effect("star_appear"),
        EndSound = Sounds.Effect("star_land"),
    });

    static Particles Dust => new()
    {
        Duration = Burst,
        Picture = Resources.Sprite("ui/particles/puff"),
        Burst = (3, 3),
        Life = (0.4f, 0.6f),
        Size = (0.6f, 0.9f),
        Growth = 1.4f,
        Speed = (1.5f, 2.5f),
        Drag = 3,
        Radius = 0.8f,
        Flatness = 0.2f,
    };

    static Particles Crumbs => new()
    {
        Duration = Burst,
        Picture = Resources.Sprite("jumper/particles/bit"),
        Burst = (6, 6),
        Life = (0.8f, 1.1f),
        Speed = (1, 3),
        Direction = (0, 180),
        Gravity = 12,
        Radius = 0.9f,
        Flatness = 0.3f,
        Turn = 180,
        BornWhole = true,
    };

    static Particles Twinkle => new()
    {
        Duration = Burst,
        Picture = Resources.Sprite("ui/particles/star"),
        Burst = (5, 5),
        Life = (0.5f, 0.8f),
        Size = (0.6f, 1),
        Speed = (3, 5),
        Drag = 4,
    };

    static Particles Smoke => new()
    {
        Picture = Resources.Sprite("ui/particles/puff"),
        Rate = 10,
        Loops = true,
        Life = (0.7f, 1),
        Size = (0.6f, 0.9f),
        Growth = 1.8f,
        Speed = (1, 2),
        Direction = (255, 285),
    };

    /// <summary>A voice that does not comment on every jump.</summary>
    static SoundItem[] NowAndThen(string name)
    {
        SoundItem[] takes = Sounds.AllTakes(name);
        takes[0].minDelay = 1.5f;
        return takes;
    }

    static SceneObject GearOf(GameManager game) => game.player.Owner.Child("gear")!;

    static SpineAni Animation(string name) => new(new AnimationReference("creature", name), (int)AnimationTrack.TrackBody);

    static JumpingController MakeJump() => new()
    {
        jumpFlyRightRefs = [Play("jump/bodyRightHop01")],
        jumpFlyLeftRefs = [Play("jump/bodyLeftHop01")],
        jumpEndStrictRightRefs = [Play("jump/bodyRightLand01")],
        jumpEndStrictLeftRefs = [Play("jump/bodyLeftLand01")],
        defaultHeight = 1.7f,
    };

    static SpriteRenderer AddPicture(SceneObject parent, string part, JumperOrder order) =>
        new SceneObject(part, parent).Add(
            new SpriteRenderer { Sprite = Resources.Sprite("jumper/gear/" + part), SortingOrder = (int)order });

    static Effect AddEffect(SceneObject gear, Particles kind, JumperOrder order, float x = 0, float y = 0)
    {
        SceneObject effect = new("effect", gear);
        effect.Transform.LocalPosition = new Vector3(x, y, 0);
        return effect.Add(new Effect(kind) { PlaysByItself = false, SortingOrder = (int)order });
    }
}
