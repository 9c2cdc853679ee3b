using Quillotar;

namespace Mollips.Shows;

/// <summary>An evening in the theatre: the curtain opens, somebody does a trick and bows, and then there is a present to open.</summary>
public sealed class Show : Component, IPointerPress
{
    /// <summary>Beats of the tune.</summary>
    const float Bow = 20, End = 24;

    /// <summary>How wide the open curtain shows the stage, in any window: whoever has not come yet waits beside that.</summary>
    const float Opening = 1312;

    const float FrameHeight = 280;

    public required Act act;
    public required Speaker speaker;

    /// <summary>All that the curtain hides.</summary>
    public required SceneObject scene;

    public required Transform[] curtain;

    /// <summary>The cloth over the stage, and what comes up from below: its edge, the audience and the curtain.</summary>
    public required RectTransform above, below;

    /// <summary>All but the button; its lower edge may lie higher than that of the window.</summary>
    public required RectTransform house;

    /// <summary>One after the other lights up, until the show is over.</summary>
    public required SceneObject[] lamps;

    public required Transform[] audience;
    public required Present present;

    /// <summary>Ends the show at once.</summary>
    public required Button leave;

    public required TestAdsEvents events;

    float begin = float.PositiveInfinity;
    Routine? evening;

    /// <summary>On the stage, too, a finger is answered: a star flies up from it.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        const float Seconds = 0.6f, Height = 90;
        Vector2 finger = pointer.In(Owner.RectTransform);
        Image star = Image.Draw(Owner, Resources.Sprite("ui/particles/star")).At(finger.X, finger.Y);
        star.TakesPointer = false;
        Tween.MoveLocalY(star.Transform, finger.Y + Height, Seconds).Ease(Ease.CubicOut);
        Tween.Alpha(star, 0, Seconds).Ease(Ease.CubicIn);
        star.Owner.Destroy(after: Seconds);
        speaker.Play("knock_1");
    }

    public void OnPointerUp(PointerEvent pointer) { }

    protected override void Start()
    {
        leave.Clicked = () => Leave(events.CloseNotCompleted);
        present.Opened = () => Leave(events.CloseCompleted);
        evening = Run(Play());
    }

    protected override void Update()
    {
        int lit = (int)((Time.Now - begin) / (End * Act.Beat) * lamps.Length);
        for (int i = 0; i < lamps.Length; i++)
        {
            if (lamps[i].IsActive || i >= lit) continue;
            lamps[i].SetActive(true);
            lamps[i].Transform.LocalScale = new Vector3(0.3f);
            Tween.Scale(lamps[i].Transform, 1, 0.3f).Ease(Ease.BackOut);
        }
    }

    IEnumerator<Wait> Play()
    {
        yield return Frame(isThere: true);
        scene.SetActive(true);
        begin = Time.Now;
        speaker.Begin("music_show");
        Draw(1 - (Opening / house.Size.X), 2 * Act.Beat);
        act.Begin();
        yield return Wait.Seconds(Bow * Act.Beat);
        act.Star.Play("reactions/bodyFrontWin03");
        speaker.Play("applause");
        foreach (Transform head in audience) Hop(head);
        yield return Wait.Seconds((End - Bow) * Act.Beat);
        leave.Owner.SetActive(false);
        yield return Draw(1, Act.Beat);
        present.Offer();
    }

    /// <summary>The theatre comes over the game, with its curtain closed, or leaves it.</summary>
    Wait Frame(bool isThere)
    {
        const float Seconds = 0.45f;
        float height = FrameHeight + house.OffsetMin.Y;
        (float from, float to) = isThere ? (height, 0f) : (0f, height);
        above.AnchoredPosition = new Vector2(0, from);
        below.AnchoredPosition = new Vector2(0, -from);
        foreach (RectTransform part in (ReadOnlySpan<RectTransform>)[above, below]) Tween.Cancel(part.Owner);
        Tween.MoveAnchored(above, new Vector2(0, to), Seconds).Ease(Ease.CubicOut);
        Tween.MoveAnchored(below, new Vector2(0, -to), Seconds).Ease(Ease.CubicOut);
        return Draw(isThere ? 1 : 0, Seconds);
    }

    /// <param name="share">1 closes the curtain.</param>
    Wait Draw(float share, float seconds)
    {
        speaker.Play(share == 1 ? "curtain_close" : "curtain_open");
        foreach (Transform half in curtain)
        {
            Tween.Cancel(half.Owner);
            Tween.Scale(half, new Vector3(share, 1, 1), seconds).Ease(Ease.SineInOut);
        }

        return Wait.Seconds(seconds);
    }

    void Hop(Transform head)
    {
        float rest = head.LocalPosition.Y;
        Tween.Value(head, 0, Chance.Range(4, 7), (End - Bow + 1) * Act.Beat, hops =>
            head.LocalPosition = head.LocalPosition with { Y = rest + (26 * MathF.Abs(MathF.Sin(hops * MathF.PI))) });
    }

    void Leave(Action how)
    {
        Input.AnswerTap();
        leave.Clicked = null;
        present.Opened = null;
        evening?.Stop();
        speaker.Stop();
        Run(Go());

        IEnumerator<Wait> Go()
        {
            if (curtain[0].LocalScale.X < 1) yield return Draw(1, 0.25f);
            scene.SetActive(false);
            present.Owner.SetActive(false);
            leave.Owner.SetActive(false);
            yield return Frame(isThere: false);
            how();
        }
    }
}
