namespace Engine;

/// <summary>
/// The states of an object and the ways between them, written down once and shared by all <see cref="Animator"/>s that play it:
/// <code>
/// new StateMachine()
///     .State("rest").To("hop").On("Click")
///     .State("hop", hop).To("rest").AtEnd()
/// </code>
/// </summary>
/// <remarks>
/// It starts in the first state. A parameter exists as soon as a condition names it, and begins as 0, or off.
/// The first way whose conditions all hold is taken.
/// </remarks>
public sealed class StateMachine
{
    readonly List<Layer> layers = [new Layer()];
    readonly Dictionary<string, int> parameters = [];
    Way? latest;

    internal IReadOnlyList<Layer> Layers => layers;

    internal int ParameterCount => parameters.Count;

    Way Latest => latest ?? throw new InvalidOperationException("Conditions belong to a way: say first where it leads.");

    /// <summary>Plays its motion again and again, or once and holds its end. Without a motion everything goes to rest.</summary>
    public StateMachine State(string name, Motion? motion = null)
    {
        layers[^1].States.Add(new AnimatorState(name, motion));
        latest = null;
        return this;
    }

    /// <summary>A way from the state just described.</summary>
    public StateMachine To(string state)
    {
        layers[^1].States[^1].Ways.Add(latest = new Way(state));
        return this;
    }

    /// <summary>The trigger has been set. It stays set until a way uses it.</summary>
    public StateMachine On(string trigger) => Ask(Way.Test.Triggered, trigger);

    /// <summary>The parameter is on, or any number but 0.</summary>
    public StateMachine If(string parameter) => Ask(Way.Test.On, parameter);

    public StateMachine IfNot(string parameter) => Ask(Way.Test.Off, parameter);

    /// <summary>The motion has come to its end, or to the end of a pass.</summary>
    public StateMachine AtEnd()
    {
        Latest.WaitsForEnd = true;
        return this;
    }

    /// <summary>Goes over softly, in so many seconds.</summary>
    public StateMachine Blend(float seconds)
    {
        Latest.BlendSeconds = seconds;
        return this;
    }

    /// <summary>What follows is a set of states that runs at the same time. It must not change what the others change.</summary>
    public StateMachine Beside()
    {
        layers.Add(new Layer());
        return this;
    }

    internal int? Find(string parameter) => parameters.TryGetValue(parameter, out int index) ? index : null;

    StateMachine Ask(Way.Test test, string parameter)
    {
        parameters.TryAdd(parameter, parameters.Count);
        Latest.Conditions.Add((test, parameters[parameter]));
        return this;
    }

    internal sealed class Layer
    {
        public readonly List<AnimatorState> States = [];
    }
}
