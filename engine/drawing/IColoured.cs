namespace Engine;

/// <summary>Has a colour that tweens and clips may change.</summary>
public interface IColoured
{
    Colour Colour { get; set; }
}
