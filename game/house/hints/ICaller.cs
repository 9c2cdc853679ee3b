namespace Mollips;

/// <summary>Something that can call the player. It glitters, hops or shines while it is its turn, and else waits quietly.</summary>
public interface ICaller
{
    /// <summary>Only <see cref="CallOrder"/> says whose turn it is.</summary>
    void CallPlayer(bool isTurn);
}
