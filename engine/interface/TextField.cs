namespace Engine;

/// <summary>A line to write in. A click on it begins, one anywhere else ends.</summary>
public sealed class TextField : Component, IPointerClick
{
    const float Blink = 0.5f;

    static TextField? active;

    /// <summary>Shows what is written.</summary>
    public required Text Label { get; init; }

    public int MaxLength { get; init; } = 20;

    /// <summary>Which signs it takes; all unless said.</summary>
    public Func<char, bool> Accepts { get; init; } = static sign => !char.IsControl(sign);

    public string Value { get; set; } = "";

    public bool IsActive => active == this;

    public void OnPointerClick(PointerEvent pointer)
    {
        active = this;
        Input.WantsTyping = true;
    }

    protected internal override void Update()
    {
        if (IsActive && Input.Pointer.IsPressed) Leave();
        if (IsActive) Take(Input.Typing);
        Label.Value = IsActive && Time.RealNow % (2 * Blink) < Blink ? Value + "_" : Value;
    }

    protected internal override void OnDisabled()
    {
        if (IsActive) Leave();
    }

    static void Leave()
    {
        active = null;
        Input.WantsTyping = false;
    }

    void Take(string typed)
    {
        foreach (char sign in typed)
        {
            if (sign == '\b') Value = Value.Length > 0 ? Value[..^1] : "";
            else if (Value.Length < MaxLength && Accepts(sign)) Value += sign;
        }
    }
}
