namespace Engine;

public enum BodyType
{
    /// <summary>Falls, rolls and is pushed.</summary>
    Free,

    /// <summary>Only code moves it; it pushes what is in its way.</summary>
    Driven,

    /// <summary>A floor or a wall.</summary>
    Still,
}
