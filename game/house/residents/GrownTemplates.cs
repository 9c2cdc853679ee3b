using static Mollips.CreatureParts;

namespace Mollips;

/// <summary>Builds kids and adults: one body, in two sizes.</summary>
public static class GrownTemplates
{
    public static Template Kid { get; } = new("kid", () =>
    {
        SceneObject creature = BuildBody(KidSize, runSpeed: 4.2f);
        AddVoice(creature, KidSize, new Kid
        {
            growUpEmoticon = Emoticons.Grow,
            growParticleTemplate = Effects.Hatched,
            GrowSound = Sounds.Effect("pet_grow"),
            eatStart01 = Sounds.Effect("pet_eat_start"),
            eat01 = [Sounds.Effect("pet_eat")],
            eatEnd01 = Sounds.Effect("pet_eat_end"),
        });
        return creature;
    });

    public static Template Adult { get; } = new("adult", () =>
    {
        SceneObject creature = BuildBody(AdultSize, runSpeed: 6);
        AddHat(creature, creature.Get<SkeletonRenderer>()!);
        AddVoice(creature, AdultSize, new Adult { needUpdateInterval = 6, eat01 = Sounds.AllTakes("pet_munch") });
        return creature;
    });

    /// <summary>Lets it wear hats, which go along with its head.</summary>
    public static HatController AddHat(SceneObject creature, SkeletonRenderer figure)
    {
        // Then a hat is almost half as high as its wearer.
        const float Size = 2.14f, Middle = 1;
        SceneObject head = new("head", creature), seat = new("seat", head), hat = new("hat", seat), mark = new("mark", head);
        head.Add(new BoneFollower { Skeleton = figure, Bone = "hat", FollowsScale = true });
        seat.Transform.LocalScale = new Vector3(Size);
        mark.Transform.LocalPosition = new Vector3(0, Middle, 0);
        MeshRenderer picture = hat.Add(new MeshRenderer { Mesh = Mesh.Rectangle(new Rect(-0.5f, -0.5f, 1, 1)) });
        return creature.Add(new HatController { meshRend = picture, hintObject = mark.Transform });
    }

    static void AddVoice(SceneObject creature, float size, GrownAnimal animal)
    {
        animal.pickUpSounds = Sounds.AllTakes("pet_chirp");
        animal.jumpSound = Sounds.Effect("jump_floor");
        animal.landingSound = Sounds.Effect("land_floor");
        animal.shadowTemplate = ShadowController.OfSize(size);
        creature.Add(animal);
    }

    static SceneObject BuildBody(float size, float runSpeed)
    {
        SceneObject creature = new("") { Layer = GameLayers.Animal };
        SkeletonRenderer figure = creature.Add(new SkeletonRenderer("creature"));
        creature.Add(new WalkAgent { StoppingDistance = 0.15f, Radius = 4 * size });
        creature.Add(new Body { IsKinematic = true, UsesGravity = false });
        creature.Add(new BoxCollider { Centre = new Vector3(0, Height / 2, 0), Size = new Vector3(9, Height, 3), IsTrigger = true });
        creature.Add<AnimalMotor>();
        creature.Add(MakeSleep(size));
        creature.Add(MakeJump());
        creature.Add(MakeWalk(runSpeed));
        AddEyes(creature, figure);
        AddBubble(creature, size);
        creature.Add(new HoldObjectController
        {
            rightPawObject = FollowBone("paw-r"),
            leftPawObject = FollowBone("paw-l"),
            rightWingObject = FollowBone("wing-r"),
            leftWingObject = FollowBone("wing-l"),
        });
        creature.Add(new DepthScaler { scaleMultiplier = size, incrementOffset = true });
        return creature;

        SceneObject FollowBone(string bone)
        {
            SceneObject hand = new(bone, creature);
            hand.Add(new BoneFollower { Skeleton = figure, Bone = bone });
            return hand;
        }
    }

    /// <summary>All furniture is drawn for a head on the left, whichever side the creature came from.</summary>
    public static SleepController MakeSleep(float size)
    {
        WeightedAssetSound[] start = [Sleep("sleep/bodyRightSleepStart01", "pet_yawn")];
        WeightedAssetSound[] sleep = [Sleep("sleep/bodyRightSleep01", "pet_snore")];
        WeightedAssetSound[] action = [Sleep("sleep/bodyRightSleepAction01", "pet_purr")];
        WeightedAssetSound[] stop = [Sleep("sleep/bodyRightSleepEnd01", "pet_wake")];
        return new SleepController
        {
            dreamTemplate = Attached(Effects.Sleep, size, new Vector3(-1.2f, 12, -0.1f)),
            sleepStartRightRefs = start,
            sleepStartLeftRefs = start,
            sleepRightRefs = sleep,
            sleepLeftRefs = sleep,
            sleepActionRightRefs = action,
            sleepActionLeftRefs = action,
            sleepTurnRightRefs = action,
            sleepTurnLeftRefs = action,
            sleepStopRightRefs = stop,
            sleepStopLeftRefs = stop,
            sleepStartNeutralRefs = [Sleep("sleep/bodyFrontSleepStart01", "pet_yawn")],
            sleepNeutralRefs = [Sleep("sleep/bodyFrontSleep01", "pet_snore")],
            sleepActionNeutralRefs = [Sleep("sleep/bodyFrontSleep02", "pet_snore")],
            sleepStopNeutralRefs = [Sleep("sleep/bodyFrontSleepEnd01", "pet_wake")],
        };

        static WeightedAssetSound Sleep(string animation, string sound) =>
            new(new AnimationReference("creature", animation), 1, Sounds.Effect(sound));
    }
}
