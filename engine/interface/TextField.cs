using System.Globalization;

namespace Engine;

/// <summary>A line to write in. A click on it begins, Enter or a press anywhere else ends.</summary>
public sealed class TextField : Component, IPointerClick
{
    const float Blink = 0.5f;

    static TextField? active;

    (string?, bool, bool, bool) shown;

    /// <summary>Shows what is written.</summary>
    public required Text Label { get; init; }

    /// <summary>Stands there while nothing is written.</summary>
    public string Hint { get; init; } = "";

    /// <summary>Shows a star for each sign: nobody who looks on reads it.</summary>
    public bool IsSecret { get; set; }

    /// <summary>Where Tab leads: one that was made later.</summary>
    public TextField? Next { get; set; }

    public int MaxLength { get; init; } = 20;

    /// <summary>Which signs it takes; all unless said.</summary>
    public Func<char, bool> Accepts { get; init; } = static sign => !char.IsControl(sign);

    /// <summary>Told what is written whenever somebody has stopped writing, also when the field goes meanwhile.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Told of Enter, and not when somebody stops in another way.</summary>
    public Action? Entered { get; set; }

    /// <summary>After Enter one can go on writing at once.</summary>
    public bool GoesOn { get; set; }

    /// <summary>Told after every sign.</summary>
    public Action<string>? Changed { get; set; }

    public string Value { get; set; } = "";

    public bool IsActive => active == this;

    /// <summary>Whoever writes in a field stops.</summary>
    public static void EndEdit()
    {
        if (active is not { } field) return;
        active = null;
        Input.WantsTyping = false;
        field.Ended?.Invoke(field.Value);
    }

    /// <summary>A press anywhere else ends it.</summary>
    internal static void TellPress(Graphic? element)
    {
        if (active is not null && element?.Owner.GetInParents<TextField>() != active) EndEdit();
    }

    public void OnPointerClick(PointerEvent pointer) => BeginEdit();

    public void BeginEdit()
    {
        if (IsActive) return;
        EndEdit();
        active = this;
        Input.WantsTyping = true;
    }

    protected internal override void Update()
    {
        if (IsActive) Take(Input.Typing);
        Show();
    }

    protected internal override void OnDisabled()
    {
        if (IsActive) EndEdit();
    }

    void Show()
    {
        bool hasCaret = IsActive && Time.RealNow % (2 * Blink) < Blink;
        if (shown == (Value, IsActive, hasCaret, IsSecret)) return;
        shown = (Value, IsActive, hasCaret, IsSecret);
        string text = IsSecret ? new string('*', Value.Length) : Value;
        string caret = IsActive ? $"<mspace=0.6em>{(hasCaret ? '_' : ' ')}</mspace>" : "";
        Label.Value = text != "" || (IsSecret && IsActive) ? text + caret : caret + Hint;

        // Whoever writes more than there is room for sees the end.
        if (!Owner.RectTransform.ClipsContent) return;
        bool isLong = IsActive && Label.PreferredSize.X > Label.Owner.RectTransform.Size.X;
        Label.Alignment = Label.Alignment with { X = isLong ? 1 : 0 };
    }

    /// <summary>Letter by letter: one may be several signs, as emoji and accents are.</summary>
    void Take(string typed)
    {
        while (typed != "")
        {
            string letter = StringInfo.GetNextTextElement(typed);
            typed = typed[letter.Length..];
            if (letter == "\n")
            {
                if (!GoesOn) EndEdit();
                else Ended?.Invoke(Value);
                Entered?.Invoke();
                return;
            }

            if (letter == "\t" && Next is not null)
            {
                // It has its turn after this one, in the same frame.
                Input.Typing = typed;
                Next.BeginEdit();
                return;
            }

            string before = Value;
            if (letter == "\b") Value = StringInfo.ParseCombiningCharacters(Value) is [.., int last] ? Value[..last] : "";
            else if (Value.Length + letter.Length <= MaxLength && letter.All(Accepts)) Value += letter;
            if (Value != before) Changed?.Invoke(Value);
        }
    }
}
