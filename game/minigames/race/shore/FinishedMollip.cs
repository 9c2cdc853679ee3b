namespace Mollips.PetsRacing;

/// <summary>Somebody who has finished, on the way to the podium.</summary>
sealed record FinishedMollip(Mollip Mollip, int Place)
{
    public bool IsRunning { get; set; }
}
