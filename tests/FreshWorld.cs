using System.Runtime.CompilerServices;
using Mollips;

namespace Tests;

/// <summary>
/// Base of tests that need the loop: each begins and ends with an empty world, whatever the one before it has left, and with the same
/// luck every time. Fingers touch the screen as those of a player do.
/// </summary>
public abstract class FreshWorld : IDisposable
{
    const float Frame = 1f / 30;

    protected FreshWorld()
    {
        World.Reset();
        SceneList.Register();
        Screen.Resize(1600, 900);
        Chance.Seed(1);
    }

    public virtual void Dispose()
    {
        World.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Lets game time pass in frames of a thirtieth of a second.</summary>
    protected static void Wait(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds / Frame); frames > 0; frames--) World.Step(Frame);
    }

    /// <summary>Lets time pass until something is true.</summary>
    protected static void WaitFor(
        Func<bool> condition, float atMost = 40, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (float time = 0; !condition(); time += Frame)
        {
            Assert.True(time < atMost, $"{atMost} seconds of waiting were in vain: {what}");
            World.Step(Frame);
        }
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

    protected static Vector2 OnScreen(Vector3 place) => Camera.Main!.ToScreen(place).XY();

    protected static void Tap(Vector2 point, long finger = 1)
    {
        Input.Began(finger, point);
        Wait(0.1f);
        Input.Ended(finger, point);
        Wait(0.1f);
    }

    /// <summary>Moves a finger within half a second; it stays down.</summary>
    protected static void Carry(Vector2 from, Vector2 to, long finger = 1, bool isDown = false)
    {
        if (!isDown) Input.Began(finger, from);
        for (int i = 1; i <= 15; i++)
        {
            World.Step(Frame);
            Input.Moved(finger, Vector2.Lerp(from, to, i / 15f));
        }

        World.Step(Frame);
    }

    protected static void Drag(Vector2 from, Vector2 to)
    {
        Carry(from, to);
        Input.Ended(1, to);
        Wait(0.1f);
    }
}
