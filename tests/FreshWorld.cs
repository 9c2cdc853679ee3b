using Mollips;
using Quillotar.Utils.Debug.Console;

namespace Tests;

/// <summary>
/// Base of tests that need the loop: each begins and ends with an empty world, whatever the one before it has left, and with the same
/// luck every time. Fingers touch the screen as those of a player do.
/// </summary>
public abstract class FreshWorld : IDisposable
{
    protected FreshWorld()
    {
        World.Reset();
        DebugConsole.ForgetLogs();
        SceneList.Register();
        Screen.Resize(1600, 900);
        Chance.Seed(1);
        (HouseController.priority, DepthScaler.offs) = (50, 0);
    }

    public virtual void Dispose()
    {
        Finger.EachFrame = null;
        World.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Lets time pass and counts what a creature lets one hear meanwhile.</summary>
    protected static int CountSounds(Animal animal, float seconds)
    {
        HashSet<int> sounds = [];
        for (float time = 0; time < seconds; time += Frame)
        {
            World.Step(Frame);
            foreach (SoundObject sound in animal.Owner.GetAllInChildren<SoundObject>()) sounds.Add(sound.InstanceId);
        }

        return sounds.Count;
    }
}
