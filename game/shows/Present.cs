using Quillotar;

namespace Mollips.Shows;

/// <summary>Waits where the lamps end. When all of them shine it comes to the middle, to be opened.</summary>
public sealed class Present : Component
{
    /// <summary>Knocks until it opens by itself, and the seconds from one to the next.</summary>
    const int Patience = 6;

    const float BetweenKnocks = 2;

    public required SkeletonGraphic box;
    public required Button button;

    /// <summary>Takes fingers as soon as it can be opened; until then the stage answers them.</summary>
    public required Image touch;

    /// <summary>Shines behind it in the end.</summary>
    public required Image light;

    Speaker speaker = null!;

    public Action? Opened { get; set; }

    public void Offer()
    {
        const float Seconds = 0.6f, Size = 1.3f;
        Vector3 from = Transform.LocalPosition, to = new(0, 20, 0);
        Tween.Value(this, 0, 1, Seconds, share =>
            Transform.LocalPosition = Vector3.Lerp(from, to, share) + new Vector3(0, 900 * share * (1 - share), 0));
        Tween.Scale(Transform, Size, Seconds).Then(() =>
        {
            light.Owner.SetActive(true);
            speaker.Play("item_appear");
            Move("idle 05", loop: true);
            button.Clicked = Open;
            touch.TakesPointer = true;
            Run(OpenLater());
        });
    }

    protected override void Wake() => speaker = Owner.GetInParents<Speaker>()!;

    void Open()
    {
        if (button.Clicked is null) return;
        button.Clicked = null;
        AdServices.active_service?.EarnReward();
        Move("click 05", loop: false);
        speaker.Play("box_open");
        Run(Leave());
    }

    IEnumerator<Wait> OpenLater()
    {
        for (int knock = 0; knock < Patience && button.Clicked is not null; knock++)
        {
            yield return Wait.Seconds(BetweenKnocks);
            speaker.Play("box_tap_1");
        }

        Open();
    }

    IEnumerator<Wait> Leave()
    {
        const float LidOff = 0.2f, LidAway = 1.3f, LightOut = 0.25f;
        yield return Wait.Seconds(LidOff);
        Effect stars = Act.Burst(Owner, Effects.Celebration, 0, 0);
        stars.Play();
        yield return Wait.Seconds(LidAway - LidOff - LightOut);
        stars.Vanish(LightOut);
        Tween.Alpha(light, 0, LightOut);
        yield return Wait.Seconds(LightOut);
        Opened?.Invoke();
    }

    void Move(string name, bool loop) => box.Skeleton.State.Set(0, "wide/box wide " + name, loop);
}
