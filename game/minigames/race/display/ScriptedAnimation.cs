namespace Mollips;

/// <summary>The hand that shows how to leap: up, back to the middle, and down.</summary>
public sealed class ScriptedAnimation : Component
{
    /// <summary>How fast it changes its size, in times a second.</summary>
    const float dissapear_speed = 2, appear_speed = 4;

    /// <summary>Units a second, and how near counts as there.</summary>
    const float SlideSpeed = 120, Close = 2;

    const float LargestSize = 1.25f;

    public required RectTransform hintHand, hintTopPos, hintMidPos, hintBottomPos;

    /// <summary>Shows with the hand, and goes with it.</summary>
    public required SceneObject hintArrows;

    AnimationType animation_type, next_animation;
    float scale = 1;
    bool beenHere, dissapear_expanded;

    public enum AnimationType
    {
        none,
        slide_up,
        dissapear,
        appear,
    }

    public void SetAnimation(AnimationType animation, AnimationType next)
    {
        animation_type = animation;
        next_animation = next;
        beenHere = dissapear_expanded = false;
        scale = animation == AnimationType.appear ? 0 : 1;
        hintHand.AnchoredPosition = hintMidPos.AnchoredPosition;
    }

    public void Hide()
    {
        hintArrows.SetActive(false);
        hintHand.Owner.SetActive(false);
    }

    protected override void Update()
    {
        switch (animation_type)
        {
            case AnimationType.slide_up:
                Slide();
                break;
            case AnimationType.appear:
                Grow(appear_speed);
                if (scale >= 1) GoOn();
                break;
            case AnimationType.dissapear:
                Grow(dissapear_expanded ? -dissapear_speed : dissapear_speed);
                if (scale >= LargestSize) dissapear_expanded = true;
                else if (dissapear_expanded && scale <= 1) GoOn();
                break;
        }
    }

    void GoOn() => animation_type = next_animation;

    void Grow(float speed)
    {
        scale += speed * Time.Delta;
        Transform.LocalScale = new Vector3(scale);
    }

    void Slide()
    {
        RectTransform goal = beenHere ? hintBottomPos : hintTopPos;
        Vector2 way = goal.AnchoredPosition - hintHand.AnchoredPosition;
        if (way.Length() > Close)
        {
            hintHand.AnchoredPosition += Vector2.Normalize(way) * MathF.Min(SlideSpeed * Time.Delta, way.Length());
            return;
        }

        if (!beenHere)
        {
            hintHand.AnchoredPosition = hintMidPos.AnchoredPosition;
            beenHere = true;
            return;
        }

        Hide();
        GoOn();
    }
}
