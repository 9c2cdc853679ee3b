using Engine;

namespace Mollips;

/// <summary>Plays the stories of the house.</summary>
public sealed class StoryTimeManager : Component
{
    public static StoryTimeManager? Instance { get => field == null ? null : field; private set; }

    public bool isStoryTimePlaying { get; internal set; }

    protected override void Start() => Instance = this;
}
