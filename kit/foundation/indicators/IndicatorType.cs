namespace Quillotar.Indicators;

public enum IndicatorType
{
    Music,
    Sounds,
    Vibration,
    Notifications,
}
