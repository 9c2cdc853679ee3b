using static Quillotar.Indicators.IndicatorController.IndicatorSaveFlags;

namespace Quillotar.Indicators;

/// <summary>The saved switches for music, sounds, vibration and notifications. The store must be read before their first use.</summary>
public static class IndicatorManager
{
    static readonly Dictionary<IndicatorType, IndicatorController> controllers = new()
    {
        [IndicatorType.Music] = new IndicatorController(IndicatorType.Music, enabled | value),
        [IndicatorType.Sounds] = new IndicatorController(IndicatorType.Sounds, enabled | value),
        [IndicatorType.Vibration] = new IndicatorController(IndicatorType.Vibration, value),
        [IndicatorType.Notifications] = new IndicatorController(IndicatorType.Notifications, enabled | value),
    };

    public static IndicatorController GetController(IndicatorType type) =>
        controllers.TryGetValue(type, out IndicatorController? controller)
            ? controller
            : throw new ArgumentException("Indicator not added to list");
}
