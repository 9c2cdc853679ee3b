namespace Mollips.PetsRacing;

public interface IRacingBooster
{
    /// <returns>False when it cannot work now; then it costs nothing.</returns>
    bool Use();

    bool IsBoosterActive();

    /// <summary>Ends it without a sound.</summary>
    void Disable();

    /// <summary>Something has happened that wears it out.</summary>
    void Expire();
}
