using Mollips.AnimationSequencing;

namespace Mollips;

/// <summary>The piggy bank on its round mat.</summary>
public static class PiggyBankTemplate
{
    const string Picture = "house/furniture/piggy-bank";

    const string PickUp = "interactions/bodyLeftPiggyPickUp01", PutDown = "interactions/bodyLeftPiggyPutDown01",
        Rock = "interactions/bodyFrontPiggyRock01", Listen = "interactions/bodyFrontPiggyListen01",
        Shake = "interactions/bodyFrontPiggyShake01", Cheer = "interactions/bodyLeftPiggyCheer01";

    /// <summary>The piggy's own point, by which it is held.</summary>
    const float GripHeight = 0.35f;

    /// <summary>From the mat to the creature that plays with the piggy: there the machine itself is.</summary>
    const float Reach = 2;

    /// <summary>So that arms reach round it, and a face is seen above it.</summary>
    const float Size = 0.75f;

    static readonly StateMachine hops = new StateMachine()
        .State("rest").To("hop").On("Click")
        .State("hop", new Motion(0.7f)
            .Move("piggy/picture", (0, 0, 0), (0.1f, 0, 0), (0.3f, 0, 0.6f), (0.48f, 0, 0), (0.58f, 0, 0.07f), (0.68f, 0, 0))
            .Turn("piggy/picture", (0, 0), (0.1f, 0), (0.25f, 9), (0.42f, -5), (0.6f, 0))
            .Scale(
                "piggy/picture", (0, 1, 1), (0.1f, 1.12f, 0.84f), (0.2f, 0.92f, 1.12f), (0.42f, 1, 1), (0.5f, 1.1f, 0.85f), (0.7f, 1, 1)))
        .To("rest").AtEnd();

    /// <param name="x">The middle of the mat.</param>
    public static PiggyBank Build(float x, float z)
    {
        SceneObject bank = new("piggy-bank");
        bank.Transform.Position = new Vector3(x + Reach, Floor.HeightAt(z), z);
        DrawnPiece.MakeUsable(bank, new Vector3(4, 1.6f, 0.6f), middle: -1.1f);

        // Whoever is let go with its middle on the piggy hangs down before the mat.
        BoxCollider2D reach = bank.Get<BoxCollider2D>()!;
        (reach.Centre, reach.Size) = (reach.Centre - new Vector2(0, 0.25f), reach.Size + new Vector2(0, 0.5f));
        bank.Add(new WalkObstacle { Outline = [new(-2.8f, -0.3f), new(-1.2f, -0.3f), new(-1.2f, 0.3f), new(-2.8f, 0.3f)] });
        SpriteRenderer mat = Part("mat", bank, new Vector3(-Reach, 0, 0.02f), 1);
        SpriteRenderer shadow = Part("shadow", bank, new Vector3(-Reach, 0, 0.011f), Size);

        // Wherever the piggy is put down, it stands on the mat and not behind it.
        mat.SortingOrder = -1;
        SceneObject piggy = new("piggy", bank);
        piggy.Transform.LocalPosition = new Vector3(-Reach, GripHeight, 0.01f);
        piggy.Add(new KeptInSight { Area = new Rect(-0.5f, -0.2f, 1, 0.8f) });
        Part("piggy", piggy, new Vector3(0, -GripHeight, -0.01f), Size).Owner.Name = "picture";
        PiggyBank item = bank.Add(new PiggyBank
        {
            _machineKey = "piggy bank",
            MPMSlot = new MPMSlot { dropIn = true, endSpeechBubble = true },
            renderer = mat,
            givenCurrency = new CurrencyItem(Currencies.Star),
            animator = bank.Add(new Animator(hops)),
            boneFollower = piggy.Add(new BoneFollower { Bone = "piggy", Enabled = false }),
            piggyShadow = shadow,
            originalPiggyLocalPos = piggy.Transform.LocalPosition,
            originalShadowLocalPos = shadow.Transform.LocalPosition,
            firstSequence = Tell(PickUp, Rock, Listen, Rock, PutDown),
            randomSequences =
            [
                Tell(Cheer, "idle/bodyLeftIdle01", "idle/bodyLeftIdle02", Cheer),
                Tell("idle/bodyLeftIdle03", "idle/bodyLeftIdle01", Cheer),
                Tell("idle/bodyLeftIdle04", Cheer, "idle/bodyLeftIdle02"),
            ],
            finalSequence = Tell(PickUp, Listen, Shake, Shake, Shake, Rock, PutDown),
            timer = CountdownTemplate.ForMachine(bank, 0.6f, [default, new Vector3(-Reach, -1.15f, -0.1f), default, default]),
            machineJump = Sounds.Effect("piggy_hop"),
            piggy_pickUp = Sounds.Effect("ui_pick"),
            piggy_putDown = Sounds.Effect("shelf_place"),
            piggy_coinDrop = Sounds.Effect("coin_drop"),
        });
        bank.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateMPM,

            // A run takes almost four minutes: creatures leave it to the player to bring somebody.
            baseScore = -105,
            weight_distance = -5,
            moveToObjectOnStart = true,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 80), new(ANIMAL_NEEDS.SOCIAL, 40)],
        });
        return item;
    }

    static SpriteRenderer Part(string name, SceneObject parent, Vector3 place, float size)
    {
        SceneObject part = new(name, parent);
        part.Transform.LocalPosition = place;
        part.Transform.LocalScale = new Vector3(size, size, 1);
        return part.Add(new SpriteRenderer { Sprite = Resources.Sprite($"{Picture}/{name}") });
    }

    static AnimationSequenceAsset Tell(params string[] steps) => new()
    {
        sequence =
        [
            .. steps.Select(static step => new AnimationSequenceAsset.AnimationSequenceSet
            {
                bodyAnimation = new AnimationReference("creature", step),
            }),
        ],
    };
}
