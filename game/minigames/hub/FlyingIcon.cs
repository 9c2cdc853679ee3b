namespace Mollips;

/// <summary>A picture that flies over the interface to where it is counted. It is counted even if the game ends on its way.</summary>
public sealed class FlyingIcon : Component
{
    const float GrowTime = 0.1f, FlightTime = 0.7f;

    Action? arrived;
    TweenHandle motion;

    /// <param name="from">In the world, as the screen's elements are.</param>
    /// <param name="to">May move meanwhile.</param>
    /// <param name="arrived">Count it here.</param>
    /// <param name="siblingIndex">What of the screen lies in front of it; -1 for nothing.</param>
    /// <returns>The icon: none as soon as it is gone.</returns>
    public static FlyingIcon Fly(
        SceneObject screen, Sprite? sprite, Vector2 from, Transform to, Action? arrived, SoundItem? landing, int siblingIndex = -1)
    {
        SceneObject element = Controls.Element("flying icon", screen, Vector2.Zero);
        Image picture = element.Add(new Image { Sprite = sprite, TakesPointer = false });
        picture.SetNativeSize();
        Transform at = element.Transform;
        at.Position = from.At(screen.Transform.Position.Z);
        at.LocalScale = Vector3.Zero;
        if (siblingIndex >= 0) at.SiblingIndex = siblingIndex;
        FlyingIcon icon = element.Add(new FlyingIcon { arrived = arrived });
        icon.motion = Tween.Scale(at, 1, GrowTime).Ease(Ease.ExponentialIn).Then(() => icon.Leave(to, landing));
        return icon;
    }

    public void Pause(bool pause) => motion.Pause(pause);

    protected override void OnDestroyed() => Arrive();

    void Leave(Transform to, SoundItem? landing)
    {
        Vector3 start = Transform.Position;
        motion = Tween.Value(this, 0, 1, FlightTime, Place).Ease(Ease.SineInOut).Then(() =>
        {
            Arrive();
            SoundManager.Play(landing);
            motion = Tween.Scale(Transform, 0, GrowTime).Ease(Ease.ExponentialIn).Then(() => Owner.Destroy());
        });

        void Place(float way)
        {
            if (to != null) Transform.Position = Vector3.Lerp(start, to.Position with { Z = start.Z }, way);
        }
    }

    void Arrive()
    {
        Action? count = arrived;
        arrived = null;
        count?.Invoke();
    }
}
