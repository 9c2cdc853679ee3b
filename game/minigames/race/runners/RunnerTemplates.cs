using static Mollips.CreatureParts;

namespace Mollips.PetsRacing;

/// <summary>Builds those who run.</summary>
static class RunnerTemplates
{
    const float Size = AdultSize * 0.6f;

    /// <summary>What is drawn for a creature of the house fits this one too.</summary>
    const float AsDrawn = 1 / AdultSize;

    public static Template Player { get; } = new("player", () => Build(static (animations, shadow, vest) => new PlayerMollip
    {
        animationsController = animations,
        Shadow = shadow,
        LifeVestGO = vest,
        FailSound = Sounds.Effect("water_splash"),
        jumpSound = Sounds.Effect("jump_floor"),
        fallInWaterReactionSFX = Sounds.Effect("pet_surprise"),

        // A child means the platform that is nearly in reach too.
        jumpCircleCastSize = 0.6f,
    }, Platform.LifeVestTag));

    public static Template Rival { get; } = new("rival", () => Build(static (animations, shadow, vest) => new EnemyMollip
    {
        animationsController = animations,
        Shadow = shadow,
        LifeVestGO = vest,
        FailSound = Sounds.Effect("water_splash"),
        jumpSound = Sounds.Effect("jump_floor"),
        fallInWaterReactionSFX = Sounds.Effect("pet_surprise"),
        handleTemplate = RaceScreenTemplate.RivalBoat,
    }, vestTag: ""));

    /// <param name="vestTag">The vest of a rival lets platforms pass.</param>
    static SceneObject Build(Func<MollipAnimations, Shadow, SceneObject, Mollip> make, string vestTag)
    {
        SceneObject runner = new("");
        runner.Transform.LocalScale = new Vector3(Size, Size, 1);
        SkeletonRenderer figure = runner.Add(new SkeletonRenderer("creature", "animals/cat"));
        runner.Add(new BoxCollider
        {
            Centre = new Vector3(0, Height / 2, 0),
            Size = new Vector3(Mollip.Width * 0.9f / Size, Height, 4),
            IsTrigger = true,
        });
        Shadow shadow = runner.Add(new Shadow { shadow = AddPart(runner, Resources.Sprite("creatures/shadow/shadow"), 0.02f) });
        MollipAnimations animations = AddAnimations(runner, figure);
        runner.Add(make(animations, shadow, AddVest(runner, vestTag)));
        return runner;
    }

    static MollipAnimations AddAnimations(SceneObject runner, SkeletonRenderer figure)
    {
        const float RunSpeed = 2;
        WalkController walk = MakeWalk(RunSpeed);
        walk.playFootStepSounds = false;
        return runner.Add(new MollipAnimations
        {
            walkController = runner.Add(walk),
            jumpingController = runner.Add(MakeJump()),
            lookingController = AddEyes(runner, figure),
            emotionController = runner.Add(new EmotionController
            {
                faceNeutralRefs = [Play("emotions/faceNeutral01")],
                facePositiveRefs = [Play("emotions/facePositive02")],
                faceNegativeRefs = [Play("emotions/faceSurprised01")],
                faceEmptyRefs = [Play("emotions/faceEmpty01")],
            }),
            jumpSound = Sounds.Effect("jump_floor"),
            jumpingAnimationRef = [Named("jump/bodyRightUp01"), Named("jump/bodyRightDown01")],
            stoppedAnimationRef = Named("idle/bodyRightIdle02"),
            paddleAnimationRef = Named("movement/bodyRightPaddle01"),
            paddle = AddPaddle(runner, figure),
            WiningAnimationRef = [Named("reactions/bodyFrontWin01"), Named("reactions/bodyFrontWin02"), Named("reactions/bodyFrontWin03")],
        });
    }

    static AnimationReference Named(string animation) => new("creature", animation);

    static SceneObject AddPaddle(SceneObject runner, SkeletonRenderer figure)
    {
        const float Tilt = -16;
        SceneObject paw = new("paddle", runner, active: false);
        paw.Add(new BoneFollower { Skeleton = figure, Bone = "paw-r" });
        Transform paddle = AddPart(paw, Resources.Sprite("race/paddle/paddle"), -0.03f).Transform;
        paddle.LocalAngle = Tilt;
        paddle.LocalPosition += new Vector3(1, -1.2f, 0);
        return paw;
    }

    static SceneObject AddVest(SceneObject runner, string tag)
    {
        SceneObject vest = new("life vest", runner) { Tag = tag };
        vest.Transform.LocalScale = new Vector3(AsDrawn, AsDrawn, 1);
        vest.Add(new BoxCollider { Centre = new Vector3(0, 0.4f, 0), Size = new Vector3(1.9f, 0.9f, 4), IsTrigger = true });
        Artwork? parts = Resources.Drawing("race/life-vest");
        foreach ((string part, float depth) in ((string, float)[])[("back", 0.01f), ("front", -0.01f), ("water", -0.02f)])
        {
            SpriteRenderer picture = RaceDrawing.Add(vest, parts?.Sprite(part));
            picture.Transform.LocalPosition = new Vector3(0, 0, depth);
        }

        return vest;
    }

    static SpriteRenderer AddPart(SceneObject on, Sprite? sprite, float depth)
    {
        SpriteRenderer part = RaceDrawing.Add(on, sprite);
        part.Transform.LocalPosition = new Vector3(0, 0, depth);
        part.Transform.LocalScale = new Vector3(AsDrawn, AsDrawn, 1);
        return part;
    }
}
