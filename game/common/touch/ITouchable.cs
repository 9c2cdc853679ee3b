namespace Mollips;

/// <summary>Something in the scene that fingers can reach.</summary>
public interface ITouchable
{
    /// <summary>Of several things under one finger the lowest number is taken.</summary>
    int GetPriority();
}
