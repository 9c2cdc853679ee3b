namespace Mollips;

/// <summary>Turns a creature's whole body towards a point, out of four turned animations of which two are mixed.</summary>
public sealed class LookController : BaseAnimationController, IEndable
{
    /// <summary>Shown alone at 45, 135, -135 and -45 degrees.</summary>
    public WeightedAsset[] bodyTurnRefs = [];

    WeightedAnimList bodyTurns1 = new(), bodyTurns2 = new();
    int previousAnim1 = -1, previousAnim2 = -1;
    TrackEntry? animationForBlending;

    /// <summary>The two turns that an angle lies between, and how much of the second one shows.</summary>
    public static void GenerateIndexesAndMixAmount(float angle, out float mixAmount, out int animIndex1, out int animIndex2)
    {
        (animIndex1, animIndex2, float rest) = angle switch
        {
            >= 180 or <= -135 => (2, 1, MathF.Abs(angle) - 180),
            >= 135 => (1, 2, angle - 180),
            >= 90 => (1, 0, angle - 90),
            > 45 => (0, 1, angle - 90),
            >= 0 => (0, 3, angle),
            >= -45 => (3, 0, angle),
            >= -90 => (3, 2, -angle - 90),
            _ => (2, 3, -angle - 90),
        };
        mixAmount = 1 - (MathF.Abs(rest) / 45);
    }

    public override void Init()
    {
        base.Init();
        bodyTurns1 = AddRefs(bodyTurnRefs, AnimationTrack.TrackBody);
        bodyTurns2 = AddRefs(bodyTurnRefs, AnimationTrack.TrackMixing);
    }

    /// <summary>May be called every frame with the place of something that moves.</summary>
    public void RotateAt(Vector3 worldPos)
    {
        GenerateIndexesAndMixAmount(AngleBetween(Transform.Position.XY(), worldPos.XY()), out float mix, out int first, out int second);
        if (first != previousAnim1) controller.SetAnimation(bodyTurns1.Anim(first), loop: true).MixDuration = 0;
        if (second != previousAnim2)
        {
            animationForBlending = controller.SetAnimation(bodyTurns2.Anim(second), loop: true);
            animationForBlending.MixDuration = 0;
        }

        animationForBlending?.Alpha = Math.Clamp(mix, 0, 1) / 2;
        previousAnim1 = first;
        previousAnim2 = second;
    }

    /// <summary>What shows stays; the next turn begins anew.</summary>
    public void End(bool instant, Action? callback)
    {
        previousAnim1 = previousAnim2 = -1;
        callback?.Invoke();
    }

    /// <summary>Degrees from one direction to the other, seen from the world's middle; counter-clockwise is positive.</summary>
    static float AngleBetween(Vector2 from, Vector2 to)
    {
        float lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        if (lengths < 1e-15f) return 0;
        float angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(from, to) / lengths, -1, 1)));
        return (from.X * to.Y) - (from.Y * to.X) < 0 ? -angle : angle;
    }
}
