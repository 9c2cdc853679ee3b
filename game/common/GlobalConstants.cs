namespace Mollips;

/// <summary>Fixed tags and numbers that several parts of the game share.</summary>
public static class GlobalConstants
{
    public const int MAX_ROOM_INDEX = 10;

    /// <summary>Whole minutes of play before the first advertisement between scenes.</summary>
    public const int MINUTES_UNTIL_ADS_SHOWN = 0;

    public const string MILK_MACHINE_TAG = "nursery_milk_machine";
    public const string BABY_BED_TAG = "nursery_baby_bed";
    public const string NURSERY_LAMP_TAG = "nursery_lamp";

    public enum LayerNames
    {
        Default = Layers.Default,
        TransparentFX = Layers.TransparentFX,
        IgnoreRaycast = Layers.IgnoreRaycast,
        Background = Layers.Background,
        Water = Layers.Water,
        UI = Layers.UI,
        ObjectOfInterest = GameLayers.ObjectOfInterest,
        Animal = GameLayers.Animal,
    }
}
