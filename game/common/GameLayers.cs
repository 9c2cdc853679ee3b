namespace Mollips;

/// <summary>The layers that only this game has, beside those of <see cref="Layers"/>.</summary>
public static class GameLayers
{
    public const int ObjectOfInterest = 6, Animal = 7, BackgroundRaycastable = 8, MovingPlatform = 9, WalkablePlatform = 10, Hat = 11,
        GolfTrack = 12, GolfGadget = 13;
}
