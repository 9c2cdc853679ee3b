using Quillotar;

namespace Mollips.Golf;

/// <summary>Tells every gadget of the level which button goes down or up.</summary>
public sealed class InteractablesHandler : Component
{
    public delegate void OnButtonDownHandler(InteractableColor color);

    public delegate void OnButtonUpHandler(InteractableColor color);

    public static event OnButtonDownHandler? OnButtonDown;

    public static event OnButtonUpHandler? OnButtonUp;

    public static InteractablesHandler? Instance { get => field.Living(); private set; }

    public void CallEventDown(InteractableColor color) => OnButtonDown?.Invoke(color);

    public void CallEventUp(InteractableColor color) => OnButtonUp?.Invoke(color);

    protected override void Wake()
    {
        if (!this.GivesWayTo(Instance)) Instance = this;
    }
}
