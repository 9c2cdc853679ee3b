namespace Engine;

/// <summary>A switch that a click turns on and off.</summary>
public sealed class Toggle : Component, IPointerClick
{
    bool isOn = true;

    /// <summary>Told the new value, unless it was set with <see cref="SetSilently"/>.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>Shows while it is on.</summary>
    public SceneObject? Mark { get; init; }

    public bool IsInteractable { get; set; } = true;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    public void SetSilently(bool value)
    {
        isOn = value;
        Mark?.SetActive(value);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable && pointer.Button == MouseButton.Left) IsOn = !isOn;
    }
}
