using Engine;

namespace Mollips;

/// <summary>A closed box in the house; a tap opens it.</summary>
public abstract class HatchableBox : Component
{
    public abstract void OnClickEnd(Vector3 touchPos);
}
