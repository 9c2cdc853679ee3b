namespace Mollips;

/// <summary>Turns a press on a bubble into an event.</summary>
public sealed class DialogClick : Component
{
    public event Action? onClickEvent;

    protected override void OnPressed()
    {
        if (TouchControls.Instance is { touchesEnabled: true }) onClickEvent?.Invoke();
    }
}
