namespace Mollips.PetsRacing;

/// <summary>Begins at the buoys and reaches far behind them, so that nobody gets past it.</summary>
public sealed class FinishLine : Component
{
    protected override void OnTriggerEnter(Collider other) => other.Owner.Get<Mollip>()?.FinishLevel();
}
