namespace Mollips;

/// <summary>The hat on a creature's head.</summary>
public sealed class HatController : Component
{
    public string animalKey = "";
}
