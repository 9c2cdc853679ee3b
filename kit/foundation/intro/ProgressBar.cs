namespace Quillotar;

/// <summary>Shows a share of something on the image of its object, and in per cent on its text.</summary>
public sealed class ProgressBar : Component
{
    Image? m_fillImage;
    Text? m_fillText;
    bool m_isDone;

    /// <summary>Every frame until it is full.</summary>
    public event Action<float>? OnChangeEvent;

    /// <summary>Once, in the frame after it is full or, for those who come later, in their next one.</summary>
    public event Action? OnDoneEvent;

    /// <summary>0 to 1.</summary>
    public float Value { get; set; }

    protected override void Wake()
    {
        m_fillImage = Get<Image>();
        m_fillText = Get<Text>();
        Show();
    }

    protected override void Update()
    {
        if (m_isDone)
        {
            Action? listeners = OnDoneEvent;
            OnDoneEvent = null;
            OnChangeEvent = null;
            listeners?.Invoke();
            return;
        }

        OnChangeEvent?.Invoke(Value);
        Show();
        m_isDone = Value >= 1;
    }

    void Show()
    {
        m_fillImage?.FillAmount = Value;
        m_fillText?.Value = Value > 1 ? " Done!" : $"{(int)(Value * 100)}%";
    }
}
