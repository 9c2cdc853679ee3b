namespace Mollips;

/// <summary>A kind of creature: its body, its pictures, and the price of its egg.</summary>
public sealed class AnimalData
{
    public AnimalType type;
    public Sprite? animalSprite, animalBabySprite, eggSprite;
    public CurrencyItem? currency;
    public int amount;
    public List<AnimalParamKVP> animalParams = [];

    /// <summary>Birds have skins, places and hands of their own.</summary>
    public enum AnimalType
    {
        Animal = 0,
        Bird = 1,
    }
}
