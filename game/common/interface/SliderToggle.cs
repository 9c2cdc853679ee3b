namespace Mollips;

/// <summary>A switch whose knob slides over and changes its colour.</summary>
public sealed class SliderToggle : Component, IPointerClick
{
    const float moveTime = 0.2f;

    public required Graphic backgroundGraphic, movingGraphic;
    public bool playSound = true;
    public SoundItem? clickSound;
    public Colour OffColor = new(1, 0, 0), OnColor = new(0, 1, 0);

    /// <summary>How far the knob travels past half the track's width.</summary>
    public float offset = 20;

    /// <summary>Told the new value on a click.</summary>
    public Action<bool>? onValueChanged;

    bool m_IsOn;

    public bool isOn
    {
        get => m_IsOn;
        set => SetValue(value, false);
    }

    public void InternalToggle() => SetValue(!m_IsOn, false);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left) return;
        SetValue(!m_IsOn, true);
        if (playSound) SoundManager.Play(clickSound);
    }

    protected override void Wake()
    {
        m_IsOn = true;
        PlayEffect(true, true);
    }

    void SetValue(bool value, bool sendCallback)
    {
        if (value == m_IsOn) return;
        m_IsOn = value;
        PlayEffect(value, false);
        if (sendCallback) onValueChanged?.Invoke(m_IsOn);
    }

    /// <param name="setUp">The knob is there at once.</param>
    void PlayEffect(bool value, bool setUp)
    {
        RectTransform knob = movingGraphic.RectTransform;
        float way = offset + ((backgroundGraphic.RectTransform.Size.X - knob.Size.X) / 2), x = value ? way : -way;
        if (setUp) knob.AnchoredPosition = knob.AnchoredPosition with { X = x };
        else Tween.MoveAnchoredX(knob, x, moveTime).Ease(Ease.SineIn);
        Tween.Colour(movingGraphic, value ? OnColor : OffColor, moveTime);
    }
}
