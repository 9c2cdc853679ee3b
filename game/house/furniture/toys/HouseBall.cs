namespace Mollips;

/// <summary>The first toy of the house: it hops away from the finger, and back where there is no more room.</summary>
public sealed class HouseBall : Tappable
{
    const string Picture = "ball";
    const float HopTime = 1;

    static readonly StateMachine hops = new StateMachine()
        .State("rests").To("hops").On("hop")
        .State("hops", new Motion(HopTime)
            .Move(Picture, y: Curve.Hops((0, 0.5f, 1.5f), (0.5f, 0.3f, 0.5f), (0.8f, 0.2f, 0.2f)))
            .Call(0.5f, nameof(Bounce)).Call(0.8f, nameof(Bounce)))
        .To("rests").AtEnd();

    static readonly SoundItem sound = Sounds.Effect("ball_bounce");

    Animator animator = null!;
    Transform picture = null!;
    TweenHandle roll;
    float home;

    public static void Build(float x, float z)
    {
        SceneObject ball = DrawnPiece.OnFloor("house/furniture/ball", x, z);
        if (ball.Child(Picture) is not { } picture) return;
        DrawnPiece.TurnRoundMiddle(picture);
        ball.Add(new BoxCollider2D { Centre = new Vector2(0, 0.4f), Size = new Vector2(1.1f), IsTrigger = true });
        Animator animator = ball.Add(new Animator(hops));
        animator.Receiver = ball.Add(new HouseBall { animator = animator, picture = picture.Transform, home = x });
    }

    public override void Call(string method)
    {
        if (method == nameof(Bounce)) Bounce();
        else base.Call(method);
    }

    protected override void OnTap(Vector3 finger)
    {
        // Once round itself, and how far it gets from home.
        const float Way = 2.4f, Reach = 3;
        Bounce();
        if (roll.IsRunning) return;
        float place = Transform.Position.X, way = Camera.Main!.FromScreen(finger).X > place ? -Way : Way;
        if (MathF.Abs(place + way - home) > Reach) way = -way;
        animator.SetTrigger("hop");
        roll = Tween.MoveX(Transform, place + way, HopTime).Ease(Ease.QuadraticOut);
        Tween.TurnBy(picture, way > 0 ? -360 : 360, HopTime).Ease(Ease.QuadraticOut);
    }

    void Bounce() => SoundManager.Play(Transform, sound);
}
