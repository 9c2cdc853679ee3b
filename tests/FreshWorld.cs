using Mollips;

namespace Tests;

/// <summary>Base of tests that need the loop: each begins and ends with an empty world, whatever the one before it has left.</summary>
public abstract class FreshWorld : IDisposable
{
    protected FreshWorld()
    {
        World.Reset();
        SceneList.Register();
        Screen.Resize(1600, 900);
    }

    public virtual void Dispose()
    {
        World.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Lets game time pass in frames of a thirtieth of a second.</summary>
    protected static void Wait(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds * 30); frames > 0; frames--) World.Step(1f / 30);
    }
}
