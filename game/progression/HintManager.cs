using Engine;

namespace Mollips;

/// <summary>Keeps what can be pressed in the house: stories to begin, boxes to open.</summary>
public sealed class HintManager : Component
{
    /// <summary>Glitter over what the player can pay for.</summary>
    public Template? buyableParticlesPrefab;

    readonly List<PressableHint> activeHints = [];

    public delegate void ManagerLoadedEvent();

    /// <summary>The house has its hints, on every visit.</summary>
    public static event ManagerLoadedEvent? OnHintManagerLoad;

    public static HintManager? Instance { get => field == null ? null : field; private set; }

    public void AddHintToList(PressableHint hint) => activeHints.Add(hint);

    public PressableHint? GetStoryHint(string stKey) => activeHints.Find(hint => hint is StorytimeHint story && story.StKey == stKey);

    /// <summary>Shows that a box waits, also from far away.</summary>
    /// <param name="onHintPress">Is given an answer to call with whether the press worked out.</param>
    public ItemHint ShowItemHint(Vector3 position, HatchableBox box, Action<Action<bool>> onHintPress)
    {
        SceneObject holder = new(box.Name + " hint");
        holder.Transform.Position = position;
        ItemHint hint = holder.Add(new ItemHint { hatchableBox = box, onInteraction = onHintPress });
        AddHintToList(hint);
        return hint;
    }

    public void RemoveHint(PressableHint? hint)
    {
        if (hint is not null && activeHints.Remove(hint)) hint.Owner.Destroy();
    }

    protected override void Wake() => Instance = this;

    protected override void Start() => OnHintManagerLoad?.Invoke();
}
