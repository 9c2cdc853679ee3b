namespace Mollips;

/// <summary>An egg in a free place of the nursery bed: there is room for somebody new.</summary>
public sealed class PetsCollectionHint : PressableHint
{
    public required SpriteRenderer eggSpriteRenderer;

    public void SetEggSprite(string? animalKey) =>
        eggSpriteRenderer.Sprite = animalKey is null ? null : AnimalManager.Instance?.Data.GetValue(animalKey).eggSprite;

    public void Pulsate(bool on) { }
}
