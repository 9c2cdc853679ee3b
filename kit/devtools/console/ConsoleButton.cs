namespace Quillotar.Utils.Debug.Console;

/// <summary>The button of a tab. Its mark says that something in there wants to be seen.</summary>
public sealed class ConsoleButton : Component
{
    public required PushButton Button { get; init; }

    public event Action? OnClick
    {
        add => Button.Clicked += value;
        remove => Button.Clicked -= value;
    }

    /// <summary>The mark has changed.</summary>
    public event Action? OnWarningImageUpdate;

    public string ButtonText
    {
        get => Button.Value;
        set => Button.Value = value;
    }

    public bool WarningEnabled
    {
        get => Button.Lamp.Owner.IsActive;
        set
        {
            Button.Lamp.Owner.SetActive(value);
            OnWarningImageUpdate?.Invoke();
        }
    }

    public Colour WarningColor
    {
        get => Button.Lamp.Colour;
        set
        {
            Button.Lamp.Colour = value;
            OnWarningImageUpdate?.Invoke();
        }
    }

    /// <summary>The mark stands for an error, not for a warning.</summary>
    public bool HasError { get; set; }
}
