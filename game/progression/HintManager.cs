using Engine;

namespace Mollips;

/// <summary>Keeps what can be pressed in the house: stories to begin, boxes to open.</summary>
public sealed class HintManager : Component
{
    readonly List<PressableHint> activeHints = [];

    public delegate void ManagerLoadedEvent();

    /// <summary>The house has its hints, on every visit.</summary>
    public static event ManagerLoadedEvent? OnHintManagerLoad;

    public static HintManager? Instance { get => field == null ? null : field; private set; }

    public void AddHintToList(PressableHint hint) => activeHints.Add(hint);

    public PressableHint? GetStoryHint(string stKey) => activeHints.Find(hint => hint is StorytimeHint story && story.StKey == stKey);

    protected override void Wake() => Instance = this;

    protected override void Start() => OnHintManagerLoad?.Invoke();
}
