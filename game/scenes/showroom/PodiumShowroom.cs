using Mollips.PetsRacing;
using static Mollips.PetsRacing.RiverTemplates;

namespace Mollips.Showroom;

/// <summary>A race so short that even an untouched runner soon drifts to the podium.</summary>
static class PodiumShowroom
{
    public static void Build() =>
        PetsRacingScene.Build([RaceLevels.Level(40, 5, 2, 2, ["boats", "lilies", "stones", "reeds"], Logs, Airbed, Leaf)]);
}
