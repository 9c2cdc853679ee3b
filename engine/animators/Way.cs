namespace Engine;

/// <summary>A way into a state, with what must hold to take it.</summary>
sealed record Way(string To)
{
    public readonly List<(Test Test, int Parameter)> Conditions = [];
    public bool WaitsForEnd;
    public float BlendSeconds;

    /// <summary>Index of the state that it leads to.</summary>
    public int Goal;

    public enum Test
    {
        Triggered,
        On,
        Off,
    }

    public bool IsOpen(float[] values)
    {
        foreach ((Test test, int parameter) in Conditions)
        {
            if (values[parameter] != 0 == (test == Test.Off)) return false;
        }

        return true;
    }

    /// <summary>Triggers serve once.</summary>
    public void UseTriggers(float[] values)
    {
        foreach ((Test test, int parameter) in Conditions)
        {
            if (test == Test.Triggered) values[parameter] = 0;
        }
    }
}
