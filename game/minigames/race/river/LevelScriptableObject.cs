using Mollips.PetsRacing;

namespace Mollips;

/// <summary>A level of the race: how long and fast the river is, and what floats on it.</summary>
public sealed class LevelScriptableObject : DataAsset
{
    /// <summary>Where the finish is.</summary>
    public float levelLength = 400;

    /// <summary>Seconds between two decisions of a rival: the fewer, the better it is.</summary>
    public float enemyDecisionTime = 1;

    /// <summary>The usual speed of platforms, and how much more it may become.</summary>
    public Vector2 platformSpeed;

    public List<PlatformTemplate> platformTemplates = [];

    /// <summary>The first one lies on the platforms.</summary>
    public List<Template> rewardTemplates = [];

    /// <summary>Tiles of the river, all equally wide.</summary>
    public List<Template> BackgroundObjectTemplates = [];

    public required Template startTemplate, finishTemplate, sidePlatformTemplate;
    public SoundItem? BackgroundSoundEffects;

    /// <summary>Per cent of the extra speed along the river. It rises soon and stays high, unless somebody sets another curve.</summary>
    public Curve LevelLengthDifficulty
    {
        get => field ??= new Curve(new(0, 0, 0, 1), new(levelLength, 100, 0, 1));
        set;
    }
}
