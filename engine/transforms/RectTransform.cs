namespace Engine;

/// <summary>A transform with a size and a place inside its parent's rectangle.</summary>
public class RectTransform : Transform
{
}
