namespace Engine;

/// <summary>A method that goes on over several frames. It ends with its component, or when the object becomes inactive.</summary>
public sealed class Routine
{
    readonly Component owner;
    readonly IEnumerator<Wait> steps;
    Wait wait;
    float due;
    long since;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        this.owner = owner;
        this.steps = steps;
        IsRunning = true;
    }

    public bool IsRunning { get; private set; }

    internal bool Rests => owner.Owner.Rests;

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        owner.Routines?.Remove(this);
    }

    /// <summary>Goes on when this is the phase it waits for and the wait is over.</summary>
    internal void Resume(Wait.Kind phase)
    {
        if (phase == Wait.Kind.Physics ? wait.For != phase : wait.For == Wait.Kind.Physics || Time.Frame <= since) return;
        try
        {
            if (wait.IsOver(due)) Advance();
        }
        catch (Exception e)
        {
            Log.Exception(e, owner, "a routine");
            Stop();
        }
    }

    internal void Advance()
    {
        if (!steps.MoveNext())
        {
            Stop();
            return;
        }

        wait = steps.Current;
        due = Time.Now + wait.Length;
        since = Time.Frame;
    }
}
