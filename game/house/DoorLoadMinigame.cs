using Engine;

namespace Mollips;

/// <summary>A door of the house that leads into a minigame.</summary>
public sealed class DoorLoadMinigame : Component
{
    public bool minigameUnlocked;

    public bool CanDragMollipOnSlot() => false;

    public void OnDragMollipOnSlot(string key) { }
}
