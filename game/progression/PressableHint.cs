using Engine;

namespace Mollips;

/// <summary>Something over the scene that asks to be pressed.</summary>
public abstract class PressableHint : Component
{
    public abstract void OnHintPress();
}
