using static Mollips.CreatureParts;

namespace Mollips;

/// <summary>Builds kids and adults: one body, in two sizes.</summary>
public static class GrownTemplates
{
    /// <summary>Small clouds at its feet; those of kids are smaller.</summary>
    static readonly Template dust = Attached(Effects.Dust, AdultSize * 1.5f);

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

    static void AddVoice(SceneObject creature, float size, GrownAnimal animal)
    {
        animal.pickUpSounds = Sounds.AllTakes("pet_chirp");
        animal.jumpSound = Sounds.Effect("jump_floor");
        animal.landingSound = Sounds.Effect("land_floor");
        animal.shadowTemplate = Shadow(size);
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
        creature.Add(MakeJump(size));
        creature.Add(MakeWalk(size, runSpeed));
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

    public static WalkController MakeWalk(float size, float runSpeed) => new()
    {
        stayRefs = [Play("idle/bodyFrontIdle02"), Play("idle/bodyFrontIdle03")],
        walkRightRefs = [Play("movement/bodyRightWalk01", 3), Play("movement/bodyRightWalk02", 2), Play("movement/bodyRightWalk03")],
        walkLeftRefs = [Play("movement/bodyLeftWalk01", 3), Play("movement/bodyLeftWalk02", 2), Play("movement/bodyLeftWalk03")],
        runRightRefs = [Play("movement/bodyRightRun01")],
        runLeftRefs = [Play("movement/bodyLeftRun01")],
        startRightRefs = [Play("movement/bodyRightStart01")],
        startLeftRefs = [Play("movement/bodyLeftStart01")],
        stopRightRefs = [Play("movement/bodyRightStop01")],
        stopLeftRefs = [Play("movement/bodyLeftStop01")],
        turnRightRefs = [Play("movement/bodyRightTurn01")],
        turnLeftRefs = [Play("movement/bodyLeftTurn01")],
        minTimeScale = 0.6f,
        runSpeed = runSpeed,
        startSpeed = 2,
        stopSpeed = 2,
        footStepSounds = Sounds.AllTakes("step_floor"),
        clawStepSounds = Sounds.AllTakes("step_claw"),
        slideSounds = Sounds.AllTakes("step_slide"),
        smokeParticlesTemplate = dust,
    };

    public static JumpingController MakeJump(float size) => new()
    {
        jumpStartRightRefs = [Play("jump/bodyRightStart01")],
        jumpStartLeftRefs = [Play("jump/bodyLeftStart01")],
        jumpFlyRightRefs = [Play("jump/bodyRightFly01")],
        jumpFlyLeftRefs = [Play("jump/bodyLeftFly01")],
        jumpEndStrictRightRefs = [Play("jump/bodyRightLand01")],
        jumpEndStrictLeftRefs = [Play("jump/bodyLeftLand01")],
        jumpEndRightRefs = [Play("jump/bodyRightSlide01")],
        jumpEndLeftRefs = [Play("jump/bodyLeftSlide01")],
        bounceRefs = [Play("jump/bodyFrontBounce01")],
        slideDistancePerSecond = 2,
        smokeParticlesTemplate = dust,
    };

    /// <summary>All furniture is drawn for a head on the left, whichever side the creature came from.</summary>
    static SleepController MakeSleep(float size)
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

    /// <summary>An effect as a child of the creature, but as large as everywhere.</summary>
    static Template Attached(Template effect, float size, Vector3 place = default) => new(effect.Name, () =>
    {
        SceneObject copy = effect.Copy();
        copy.Transform.LocalScale = new Vector3(1 / size);
        copy.Transform.LocalPosition = place;
        return copy;
    });
}
