namespace Engine;

/// <summary>Plays a <see cref="StateMachine"/> on its object: the game sets parameters, the machine finds the motion.</summary>
public sealed class Animator : Component
{
    readonly StateMachine machine;
    readonly float[] values;
    readonly AnimatorLayer[] layers;

    public Animator(StateMachine machine)
    {
        this.machine = machine;
        values = new float[machine.ParameterCount];
        layers = [.. machine.Layers.Select(layer => new AnimatorLayer(this, layer, values))];
    }

    /// <summary>Whom the motions call.</summary>
    public Component? Receiver { get; set; }

    /// <summary>Deactivating the object leaves state and parameters as they are, instead of starting afresh.</summary>
    public bool KeepsState { get; set; }

    /// <summary>Name of the state it is in, the first where several run side by side.</summary>
    public string State => layers[0].State.Name;

    public void Set(string parameter, bool on) => Set(parameter, on ? 1 : 0);

    public void Set(string parameter, int value)
    {
        if (machine.Find(parameter) is { } index) values[index] = value;
        else Log.Warning($"The animator of \"{Name}\" knows no \"{parameter}\".");
    }

    public int GetInt(string parameter) => machine.Find(parameter) is { } index ? (int)values[index] : 0;

    /// <summary>Stays set until a way uses it.</summary>
    public void SetTrigger(string trigger) => Set(trigger, 1);

    public void ClearTrigger(string trigger) => Set(trigger, 0);

    internal override void Animate()
    {
        foreach (AnimatorLayer layer in layers)
        {
            if (IsActiveAndEnabled) layer.Step(Time.Delta);
        }
    }

    /// <summary>Switched off by itself it only stands still; with its object it goes back to the start.</summary>
    protected internal override void OnDisabled()
    {
        if (KeepsState || Owner.IsActiveInHierarchy || Owner.IsMarked) return;
        Array.Clear(values);
        foreach (AnimatorLayer layer in layers) layer.Reset();
    }
}
