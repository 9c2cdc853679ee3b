using static Mollips.PetsRacing.RiverTemplates;

namespace Mollips.PetsRacing;

/// <summary>
/// All levels: those in a row, of which the first are short, and those that come again and again after them. On the very first river long
/// rafts drift slowly side by side, so that few leaps end in the water.
/// </summary>
static class RaceLevels
{
    public static LevelScriptableObject[] Starting { get; } =
    [
        Level(250, 4.5f, 0.2f, 3, ["boats", "lilies", "stones", "reeds"], Logs, Raft, Leaf),
        Level(340, 6, 1.2f, 2.8f, ["boats", "reeds", "lilies", "stones"], Logs, Duck, Melon),
        Level(360, 6, 1.6f, 2.6f, ["boats", "stones", "reeds", "lilies"], Airbed, Leaf, Duck),
        Level(380, 6, 2, 2.4f, ["boats", "lilies", "reeds", "stones"], Melon, Logs, Leaf),
        Level(400, 6, 2.2f, 2.2f, ["boats", "stones", "lilies", "reeds"], Duck, Airbed, Melon, Leaf),
        Level(400, 6, 2.4f, 2, ["boats", "reeds", "stones", "lilies"], Logs, Leaf, Melon, Duck),
        Level(400, 6.2f, 2.8f, 1.8f, ["boats", "lilies", "stones", "reeds"], Airbed, Logs, Leaf, Melon),
        Level(400, 6.2f, 3, 1.6f, ["boats", "stones", "reeds", "lilies"], Leaf, Melon, Duck, Airbed, Logs),
    ];

    public static LevelScriptableObject[] Repeating { get; } =
    [
        Level(400, 5.6f, 3, 1.2f, ["boats", "reeds", "lilies", "stones"], Leaf, Melon, Duck, Airbed, Logs),
        Level(400, 5.8f, 3, 1.4f, ["boats", "lilies", "reeds", "stones"], Leaf, Duck, Logs),
        Level(400, 5.8f, 3, 1.2f, ["boats", "stones", "lilies", "reeds"], Melon, Airbed, Duck),
        Level(400, 5.8f, 3.2f, 1, ["boats", "reeds", "stones", "lilies"], Leaf, Melon, Logs, Airbed),
    ];

    public static LevelScriptableObject Level(
        float length, float speed, float extraSpeed, float decisionTime, string[] shores, params PlatformTemplate[] platforms) => new()
        {
            levelLength = length,
            enemyDecisionTime = decisionTime,
            platformSpeed = new Vector2(speed, extraSpeed),
            platformTemplates = [.. platforms],
            rewardTemplates = [RiverTemplates.Coin],
            BackgroundObjectTemplates = [Tile(shores)],
            startTemplate = CourseTemplates.Start,
            finishTemplate = CourseTemplates.Finish,
            sidePlatformTemplate = CourseTemplates.SidePlatform,
            BackgroundSoundEffects = Sounds.Effect("bed_water"),
        };
}
