namespace Mollips;

/// <summary>The place of the creature that powers a machine.</summary>
public sealed class MPMSlot : Slot
{
    /// <summary>Seconds of a run that is over after a minute; a strong runner needs fewer.</summary>
    public int CalculateShortRun() => (1020 - (60 * (activeAnimal?.GetParamValue(ANIMAL_PARAMS.SLOW_FAST) ?? 0))) / 16;
}
