namespace Mollips;

/// <summary>The flow of a story, which is loaded once and kept.</summary>
/// <param name="st">The name of the flow.</param>
public sealed class PreloadableStoryTime(string st)
{
    public LoadPriority priority;

    public delegate void StateChangedEvent(PreloadableState state);

    public event StateChangedEvent? OnStateChanged;

    /// <summary>None before it is loaded, and when there is no such flow.</summary>
    public Template? Template { get; private set; }

    public PreloadableState State
    {
        get;
        private set
        {
            field = value;
            OnStateChanged?.Invoke(value);
        }
    }

    /// <summary>Loads it for the first who asks; nobody else is called back.</summary>
    public void Load(Action<Template?>? onLoad)
    {
        if (State != PreloadableState.NotStarted) return;
        State = PreloadableState.Loading;
        ResourcesHelper.GetStoryTimeFlowAsync(st, template =>
        {
            Template = template;
            State = PreloadableState.Done;
            onLoad?.Invoke(template);
        });
    }

    public void GetStoryTime(Action<Template?> onGet)
    {
        if (State == PreloadableState.Done) onGet(Template);
        else Load(onGet);
    }
}
