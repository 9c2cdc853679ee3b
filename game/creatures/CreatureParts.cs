namespace Mollips;

/// <summary>What creatures of every stage have besides their skeleton.</summary>
public static class CreatureParts
{
    /// <summary>Sizes of the skeleton in the house, by stage.</summary>
    public const float AdultSize = 0.147f, KidSize = 0.103f, BabySize = 0.073f;

    /// <summary>A grown creature's height in its own units, which its drawing has in pixels.</summary>
    public const float Height = 15;

    /// <summary>Small clouds at its feet; those of kids are smaller.</summary>
    static readonly Template dust = Attached(Effects.Dust, AdultSize * 1.5f);

    /// <summary>Lets it talk: a bubble beside its head, as large as all others whatever the creature's size.</summary>
    public static DialogController AddBubble(SceneObject creature, float size)
    {
        // So far before its creature no furniture hides it, and none takes its taps.
        const float Ahead = 8;
        SceneObject bubble = new("bubble", creature);
        bubble.Transform.LocalPosition = new Vector3(3.6f, Height - 0.3f, -Ahead / size);
        SpriteRenderer background = Picture("background", bubble, 1 / size);
        SpriteRenderer icon = Picture("icon", background.Owner, 1);
        icon.Transform.LocalPosition = new Vector3(0, 0.88f, -0.001f);
        bubble.Add(new CircleCollider2D { Centre = new Vector2(0, 0.88f) / size, Radius = 0.7f / size, IsTrigger = true });
        DialogClick click = bubble.Add<DialogClick>();
        return creature.Add(new DialogController
        {
            bubble = bubble.Add(new DialogBubble { image = icon, bubbleImage = background, dialogClick = click }),
            faceTalkPositiveRefs = [Play("emotions/facePositiveTalk01"), Play("emotions/facePositiveTalk02")],
            faceTalkNeutralRefs = [Play("emotions/faceNeutralTalk01")],
            faceTalkNegativeRefs = [Play("emotions/faceNegativeTalk01")],
            bodyIdleRightRefs = [Play("idle/bodyRightIdle01")],
            bodyIdleLeftRefs = [Play("idle/bodyLeftIdle01")],
        });
    }

    /// <summary>Lets its eyes follow things.</summary>
    public static EyeController AddEyes(SceneObject creature, SkeletonRenderer figure)
    {
        SceneObject eyes = new("eyes", creature);
        return creature.Add(new EyeController
        {
            eyeControl = eyes.Add(new BoneLink { Skeleton = figure, Bone = "look", Share = 0.04f, Reach = 5 }),
            faceControl = eyes.Add(new BoneLink { Skeleton = figure, Bone = "face", Share = 0.08f, Reach = 12 }),
        });
    }

    public static WalkController MakeWalk(float runSpeed) => new()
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

    public static JumpingController MakeJump() => new()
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

    /// <summary>An animation of the skeleton that all creatures share.</summary>
    public static WeightedAsset Play(string animation, int weight = 1) => new(new AnimationReference("creature", animation), weight);

    /// <summary>An effect as a child of the creature, but as large as everywhere.</summary>
    public static Template Attached(Template effect, float size, Vector3 place = default) => new(effect.Name, () =>
    {
        SceneObject copy = effect.Copy();
        copy.Transform.LocalScale = new Vector3(1 / size);
        copy.Transform.LocalPosition = place;
        return copy;
    });

    static SpriteRenderer Picture(string name, SceneObject parent, float scale)
    {
        SceneObject picture = new(name, parent);
        picture.Transform.LocalScale = new Vector3(scale);
        return picture.Add<SpriteRenderer>();
    }
}
