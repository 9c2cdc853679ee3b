using System.Globalization;
using Mollips;
using Quillotar;

namespace Tests;

/// <summary>Base of tests with machines that an adult powers.</summary>
public abstract class MachineVisit : HouseVisit
{
    /// <summary>Who runs what, as saved.</summary>
    protected const string Runners = "MPMManagerData";

    /// <summary>The game was closed while the cat ran a machine.</summary>
    /// <param name="period">Seconds that the machine needs for a thing.</param>
    /// <param name="secondsLeft">Until the next thing is made; below 0 it is overdue.</param>
    protected static void LeaveCatIn(string machineKey, string timerKey, int period, long secondsLeft)
    {
        SavedData.SetString(Runners, "cat|" + machineKey);
        long target = Time.UnixNow + secondsLeft;
        SavedData.SetString($"Timer_{timerKey}_StartTime", string.Create(CultureInfo.InvariantCulture, $"2|{target - period}"));
        SavedData.SetString($"Timer_{timerKey}_TargetTime", target.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Drops the cat on a machine, which takes it in.</summary>
    /// <param name="place">From the machine to where the finger lets go.</param>
    protected static Adult DropCatInto(PoweredMachine machine, Vector3 place)
    {
        Adult cat = Drop("cat", onto: machine.Transform.Position + place);
        Assert.Equal(cat, machine.MPMSlot.activeAnimal);
        return cat;
    }
}
