namespace Mollips;

/// <summary>What creatures of every stage have besides their skeleton.</summary>
public static class CreatureParts
{
    /// <summary>Sizes of the skeleton in the house, by stage.</summary>
    public const float AdultSize = 0.147f, KidSize = 0.103f, BabySize = 0.073f;

    /// <summary>A grown creature's height in its own units, which its drawing has in pixels.</summary>
    public const float Height = 15;

    /// <summary>Lets it talk: a bubble beside its head, as large as all others whatever the creature's size.</summary>
    public static DialogController AddBubble(SceneObject creature, float size)
    {
        SceneObject bubble = new("bubble", creature);
        bubble.Transform.LocalPosition = new Vector3(3.6f, Height - 0.3f, -0.5f);
        SpriteRenderer background = Picture("background", bubble, 1 / size);
        SpriteRenderer icon = Picture("icon", background.Owner, 1);
        icon.Transform.LocalPosition = new Vector3(0, 0.88f, -0.001f);
        bubble.Add(new BoxCollider2D { Centre = new Vector2(0, 0.75f) / size, Size = new Vector2(1.4f, 1.5f) / size, IsTrigger = true });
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

    /// <summary>Lets it wear hats, which go along with its head.</summary>
    public static HatController AddHat(SceneObject creature, SkeletonRenderer figure)
    {
        // Then a hat is almost half as high as its wearer.
        const float Size = 2.14f;
        SceneObject head = new("head", creature), seat = new("seat", head), hat = new("hat", seat);
        head.Add(new BoneFollower { Skeleton = figure, Bone = "hat", FollowsScale = true });
        seat.Transform.LocalScale = new Vector3(Size);
        MeshRenderer picture = hat.Add(new MeshRenderer { Mesh = Mesh.Rectangle(new Rect(-0.5f, -0.5f, 1, 1)) });
        return creature.Add(new HatController { meshRend = picture, hintObject = head.Transform });
    }

    public static Template Shadow(float size) => new("shadow", () =>
    {
        SceneObject shadow = new("shadow");
        shadow.Transform.LocalScale = new Vector3(size / AdultSize);
        shadow.Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow"), SortingOrder = -1 });
        shadow.Add<ShadowController>();
        return shadow;
    });

    /// <summary>An animation of the skeleton that all creatures share.</summary>
    public static WeightedAsset Play(string animation, int weight = 1) => new(new AnimationReference("creature", animation), weight);

    static SpriteRenderer Picture(string name, SceneObject parent, float scale)
    {
        SceneObject picture = new(name, parent);
        picture.Transform.LocalScale = new Vector3(scale);
        return picture.Add<SpriteRenderer>();
    }
}
