namespace Mollips;

/// <summary>A picture that flies over the interface to where it is counted.</summary>
public static class FlyingIcon
{
    const float GrowTime = 0.1f, FlightTime = 0.7f;

    /// <param name="from">In the world, as the screen's elements are.</param>
    /// <param name="to">May move meanwhile.</param>
    /// <param name="arrived">Count it here.</param>
    /// <param name="siblingIndex">What of the screen lies in front of it; -1 for nothing.</param>
    /// <returns>The icon: none as soon as it is gone.</returns>
    public static SceneObject Fly(
        SceneObject screen, Sprite? sprite, Vector2 from, Transform to, Action? arrived, SoundItem? landing, int siblingIndex = -1)
    {
        SceneObject icon = Controls.Element("flying icon", screen, Vector2.Zero);
        Image picture = icon.Add(new Image { Sprite = sprite, TakesPointer = false });
        picture.SetNativeSize();
        Transform at = icon.Transform;
        at.Position = from.At(screen.Transform.Position.Z);
        at.LocalScale = Vector3.Zero;
        if (siblingIndex >= 0) at.SiblingIndex = siblingIndex;
        Tween.Scale(at, 1, GrowTime).Ease(Ease.ExponentialIn).Then(Leave);
        return icon;

        void Leave()
        {
            Vector3 start = at.Position;
            Tween.Value(icon, 0, 1, FlightTime, Place).Ease(Ease.SineInOut).Then(Land);

            void Place(float way)
            {
                if (to != null) at.Position = Vector3.Lerp(start, to.Position with { Z = start.Z }, way);
            }
        }

        void Land()
        {
            arrived?.Invoke();
            SoundManager.Play(landing);
            Tween.Scale(at, 0, GrowTime).Ease(Ease.ExponentialIn).Then(() => icon.Destroy());
        }
    }
}
