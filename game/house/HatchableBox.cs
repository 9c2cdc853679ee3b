using Engine;

namespace Mollips;

/// <summary>A closed box in the house; a tap opens it.</summary>
public abstract class HatchableBox : Component
{
    /// <summary>It is this box's turn, whether or not the player can pay for it yet.</summary>
    public bool isSelected { get; set; }

    /// <summary>It can be opened now.</summary>
    public bool isActive { get; private set; }

    public virtual void SetBoxState(bool active) => isActive = active;

    public virtual void OnClickEnd(Vector3 touchPos) { }
}
