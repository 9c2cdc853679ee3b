namespace Engine;

/// <summary>The keys that games listen to.</summary>
public enum Key
{
    Up,
    Down,
    Escape,
}
