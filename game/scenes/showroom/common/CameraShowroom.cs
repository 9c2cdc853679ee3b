namespace Mollips.Showroom;

/// <summary>
/// A camera that runs after a hopping ball through two rooms and never shows more than them: from afar, close, and shaken.
/// </summary>
static class CameraShowroom
{
    const float Left = -36, Middle = -18, Right = 0, Bottom = -3.2f, Size = 4.4f;

    static readonly StateMachine hopping = new StateMachine().State("hopping", new Motion(0.8f, loops: true)
        .Move("ball", y: Curve.Hops((0.1f, 0.65f, 1.2f)))
        .Scale("ball", (0, 1.15f, 0.8f), (0.15f, 0.95f, 1.08f), (0.4f, 1, 1), (0.7f, 0.95f, 1.08f), (0.8f, 1.15f, 0.8f))
        .Scale("shadow", (0, 1, 1), (0.4f, 0.6f, 0.6f), (0.8f, 1, 1)));

    public static void Build()
    {
        RoomShell.Build("house/rooms/kitchen", Left, Middle);
        RoomShell.Build("house/rooms/nursery", Middle, Right);
        RoomShell.BuildPost(Middle);
        DrawnPiece.OnFloor("house/furniture/fridge", -21, 1.6f);
        DrawnPiece.OnFloor("house/furniture/sink", -29.5f, 3.2f);
        DrawnPiece.OnFloor("house/furniture/nursery-bed", -9, 2);
        SceneObject ball = DrawnPiece.OnFloor("house/furniture/ball", -27, -3);

        PolygonCollider2D rooms = new SceneObject("rooms").Add(new PolygonCollider2D
        {
            Points = [new(Left, Bottom), new(Right, Bottom), new(Right, RoomShell.Top), new(Left, RoomShell.Top)],
        });
        Stage.Camera(x: -27).Owner.Add(new CameraBrain());
        SceneObject holder = new("follows the ball");
        holder.Transform.Position = new Vector3(-27, 1.3f, -20);
        VirtualCamera camera = holder.Add(new VirtualCamera
        {
            Size = Size,
            Follow = ball.Transform,
            Framing = new Framing { DeadZoneWidth = 0.3f, DeadZoneHeight = 0.6f, Damping = 0.6f },
            Confiner = new Confiner { Area = rooms },
            Noise = new CameraNoise { Frequency = 4 },
        });
        ball.Add(new Animator(hopping));
        ball.Add(new Travelling(camera));
    }

    /// <summary>Goes from end to end and changes the view on the way.</summary>
    sealed class Travelling(VirtualCamera camera) : Component
    {
        protected override void Start() => Run(Travel());

        IEnumerator<Wait> Travel()
        {
            while (true)
            {
                Tween.MoveLocalX(Transform, Right - 3, 4).Ease(Ease.SineInOut);
                yield return Wait.Seconds(4);
                Tween.Value(this, Size, Size / 2, 1, size => camera.Size = size).Ease(Ease.QuadraticInOut);
                yield return Wait.Seconds(1.5f);
                Tween.Value(this, 0.4f, 0, 1, amplitude => camera.Noise!.Amplitude = amplitude);
                yield return Wait.Seconds(1.5f);
                Tween.MoveLocalX(Transform, Left + 3, 4).Ease(Ease.SineInOut);
                yield return Wait.Seconds(4);
                Tween.Value(this, Size / 2, Size, 1, size => camera.Size = size).Ease(Ease.QuadraticInOut);
                yield return Wait.Seconds(1.5f);
            }
        }
    }
}
