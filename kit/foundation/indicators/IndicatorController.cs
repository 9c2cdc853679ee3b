namespace Quillotar.Indicators;

/// <summary>One saved switch: whether it is on, and whether it is offered at all.</summary>
public sealed class IndicatorController
{
    const string INDICATOR_SAVE_PREFIX = "VexaIndicator_";

    readonly string saved_data_key;
    IndicatorSaveFlags state;

    [Flags]
    public enum IndicatorSaveFlags
    {
        enabled = 1,
        value = 2,
    }

    internal IndicatorController(IndicatorType type, IndicatorSaveFlags initially)
    {
        saved_data_key = INDICATOR_SAVE_PREFIX + type;
        state = (IndicatorSaveFlags)SavedData.ReadInt(saved_data_key, (int)initially);
    }

    public event Action<bool>? OnValueChanged;

    public event Action<bool>? OnEnabledChanged;

    public bool Value
    {
        get => (state & IndicatorSaveFlags.value) != 0;
        set => Set(IndicatorSaveFlags.value, value, OnValueChanged);
    }

    public bool Enabled
    {
        get => (state & IndicatorSaveFlags.enabled) != 0;
        set => Set(IndicatorSaveFlags.enabled, value, OnEnabledChanged);
    }

    void Set(IndicatorSaveFlags flag, bool on, Action<bool>? changed)
    {
        if ((state & flag) != 0 == on) return;
        state ^= flag;
        SavedData.SetInt(saved_data_key, (int)state);
        changed?.Invoke(on);
    }
}
