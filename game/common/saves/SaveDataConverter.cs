namespace Mollips;

/// <summary>Brings a saved list from an old layout into a new one, and remembers how far it has come.</summary>
public abstract class SaveDataConverter<T, D>
    where T : IParsable<T>
{
    public virtual D[] GetConvertedValues(SaveDataContainer<T> dataContainer, int maxLength)
    {
        D[] converted = new D[maxLength];
        for (int i = 0; i < dataContainer.Length; i++) TryConvert(ref converted, ref dataContainer, i);
        return converted;
    }

    /// <summary>Puts the old entry at this index where it belongs, or leaves it out.</summary>
    public abstract void TryConvert(ref D[] converted, ref SaveDataContainer<T> dataContainer, int i);

    public abstract bool IsNewFormat();

    public abstract void SetIsNewFormatFlag(int flag);

    /// <summary>0 for the oldest layout.</summary>
    public abstract int GetFormatVersion();
}
