namespace Mollips;

/// <summary>A creature as other data refer to it, with its picture.</summary>
public sealed class AnimalItem(string name, Sprite? sprite = null)
{
    public string Name => name;

    public Sprite? Sprite => sprite ??= AnimalManagerData.Instance?.GetValue(name).animalSprite;
}
