namespace Mollips.Shows;

/// <summary>A creature on the stage. It goes along the boards; its figure may leave them, but its shadow stays.</summary>
public sealed class Puppet : Component
{
    const string Rest = "idle/bodyFrontIdle01";

    /// <summary>Pixels a second at which feet do not slide, for a creature as large as it is drawn.</summary>
    const float WalkSpeed = 300, RunSpeed = 700;

    public required SkeletonGraphic figure;
    public required Transform shadow;

    int leftPaw, rightPaw;

    public Transform Figure => figure.Transform;

    /// <summary>On its figure, as the audience sees it.</summary>
    public Vector3 LeftPaw => figure.Skeleton.Place(leftPaw).Translation.At(0);

    public Vector3 RightPaw => figure.Skeleton.Place(rightPaw).Translation.At(0);

    public static Puppet Build(SceneObject stage, string skin, float x, float size)
    {
        SceneObject place = Controls.Element(skin, stage, Vector2.Zero).At(x, 0, size);
        Image shadow = Image.Draw(place, Resources.Sprite("creatures/shadow/shadow"));
        shadow.TakesPointer = false;
        SceneObject body = Controls.Element("body", place, Vector2.Zero);
        Puppet puppet = place.Add(new Puppet
        {
            figure = body.Add(new SkeletonGraphic("creature", skin) { TakesPointer = false }),
            shadow = shadow.Transform,
        });
        puppet.Loop();
        return puppet;
    }

    /// <summary>Plays a movement once, and then another one for as long as nothing else comes.</summary>
    public void Play(string movement, string then = Rest)
    {
        figure.Skeleton.State.Set((int)AnimationTrack.TrackBody, movement, loop: false);
        figure.Skeleton.State.Queue((int)AnimationTrack.TrackBody, then, loop: true);
    }

    public void Loop(string movement = Rest) => figure.Skeleton.State.Set((int)AnimationTrack.TrackBody, movement, loop: true);

    public void Feel(string face) =>
        figure.Skeleton.State.Set((int)AnimationTrack.TrackFace, "emotions/" + face, loop: true);

    /// <summary>Goes to a place on the boards, and rests there.</summary>
    public Wait Walk(float x, bool runs = false)
    {
        float way = x - Transform.LocalPosition.X;
        float seconds = MathF.Abs(way) / Transform.LocalScale.X / (runs ? RunSpeed : WalkSpeed);
        Loop($"movement/body{(way > 0 ? "Right" : "Left")}{(runs ? "Run" : "Walk")}01");
        figure.Skeleton.State.Queue((int)AnimationTrack.TrackBody, Rest, loop: true, delay: seconds);
        Tween.MoveLocalX(Transform, x, seconds);
        return Wait.Seconds(seconds);
    }

    /// <summary>Turns round, as flat as the figures of a paper theatre.</summary>
    public void Spin(int times, float seconds) => Tween.Value(this, 0, times * MathF.Tau, seconds, turn =>
        Figure.LocalScale = new Vector3(MathF.Cos(turn), 1, 1)).Ease(Ease.SineInOut);

    /// <summary>Puts a thing on its head, so many pixels over the top.</summary>
    public void Wear(Transform thing, float height)
    {
        thing.SetParent(Figure);
        thing.Owner.Add(new Worn { wearer = figure, height = height });
    }

    protected override void Wake()
    {
        leftPaw = figure.Skeleton.Data.FindBone("paw-l");
        rightPaw = figure.Skeleton.Data.FindBone("paw-r");
    }

    protected override void LateUpdate() => shadow.LocalScale = new Vector3(1 / (1 + (MathF.Max(0, Figure.LocalPosition.Y) / 300)));
}
