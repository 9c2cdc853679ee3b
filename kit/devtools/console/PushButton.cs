namespace Quillotar.Utils.Debug.Console;

/// <summary>A button of the console. Its lamp tells the state of what it switches.</summary>
public sealed class PushButton : Component, IPointerPress, IPointerClick
{
    bool isDown;

    /// <summary>Its own text, while it tells something else.</summary>
    string? name;

    public required Image Plate { get; init; }

    public required Image Lamp { get; init; }

    public required Text Label { get; init; }

    public Action? Clicked { get; set; }

    public string Value
    {
        get => Label.Value;
        set => Label.Value = value;
    }

    /// <summary>None until it is set.</summary>
    public Colour State
    {
        get => Lamp.Colour;
        set
        {
            Lamp.Colour = value;
            if (!Lamp.Owner.IsActive) Lamp.Owner.SetActive(true);
        }
    }

    /// <summary>It is the chosen one among its neighbours.</summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool IsInteractable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show();
        }
    } = true;

    /// <summary>Copies a text, and tells so for a while.</summary>
    public void Copy(string text, string done)
    {
        Clipboard.Text = text;
        StopAllRoutines();
        ShowName();
        Run(Tell(done));
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        isDown = true;
        Show();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        isDown = false;
        Show();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Press();
    }

    /// <summary>Does what a click does.</summary>
    public void Press()
    {
        if (IsInteractable) Clicked?.Invoke();
    }

    protected override void OnDisabled() => ShowName();

    IEnumerator<Wait> Tell(string done)
    {
        (name, Value) = (Value, done);
        yield return Wait.Seconds(3);
        ShowName();
    }

    void ShowName()
    {
        Value = name ?? Value;
        name = null;
    }

    void Show()
    {
        Plate.Colour = !IsInteractable ? ConsoleControls.Plate
            : isDown || IsChosen ? ConsoleControls.Accent
            : ConsoleControls.Raised;
        Label.Colour = !IsInteractable ? ConsoleControls.PaleInk : isDown || IsChosen ? ConsoleControls.Back : ConsoleControls.Ink;
    }
}
