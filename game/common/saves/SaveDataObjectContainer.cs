namespace Mollips;

/// <summary>A saved list of records: every new entry is a copy of its own.</summary>
public class SaveDataObjectContainer<T>(
    string key, T defaultValue, char separator = '|', bool saveAutomatically = true, bool loadInstant = true)
    : SaveDataContainer<T>(key, defaultValue, separator, saveAutomatically, loadInstant) where T : IParsable<T>, ICloneable
{
    protected override T GetDefaultValue() => (T)base.GetDefaultValue().Clone();
}
