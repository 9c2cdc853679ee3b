namespace Mollips;

/// <summary>Something a creature does that can be stopped.</summary>
public interface IEndable
{
    /// <param name="instant">At once; else through its end animation.</param>
    void End(bool instant, Action? callback);
}
