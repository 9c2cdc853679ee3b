using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>The card of a creature: itself, its egg, or the question who it may be.</summary>
public sealed class EggUI : Component
{
    /// <summary>As small beside an adult as they are in the house.</summary>
    const float EggSize = 0.85f, KidSize = 0.8f;

    /// <summary>Ears that reach beyond this would stick out of the card.</summary>
    const float Tallest = 225;

    public required Image card, mainImage;
    public required SceneObject questionMarkObject;

    /// <summary>Behind who lives here, by turns, and behind whom nobody knows yet.</summary>
    public required Sprite?[] cards;
    public Sprite? cardAsleep;

    public string animalKey = "";
    public PetsCollectionUI petsCollectionUI = null!;

    /// <summary>Shows the creature as old as it is.</summary>
    public void UpdateEggSprite()
    {
        AnimalManager creatures = AnimalManager.Instance!;
        AnimalData animal = creatures.Data.GetValue(animalKey);
        bool isLocked = creatures.IsAnimalLocked(animalKey);
        (Sprite? picture, float size) = isLocked ? (animal.eggSprite, EggSize) : creatures.GetAnimalStage(animalKey) switch
        {
            AnimalStage.Baby or AnimalStage.Kid => (animal.animalBabySprite, KidSize),
            AnimalStage.Adult => (animal.animalSprite, 1f),
            _ => (animal.eggSprite, EggSize),
        };
        mainImage.Sprite = picture;
        mainImage.Colour = isLocked ? petsCollectionUI.lockedEggColor : Colour.White;
        questionMarkObject.SetActive(isLocked);
        card.Sprite = isLocked ? cardAsleep : cards[Transform.SiblingIndex % cards.Length];
        mainImage.SetNativeSize();
        mainImage.Transform.LocalScale = new Vector3(MathF.Min(size, Tallest / mainImage.RectTransform.Size.Y));
    }

    protected override void Start() => OnAnimalStateChanged += Follow;

    protected override void OnDestroyed() => OnAnimalStateChanged -= Follow;

    void Follow(string changedKey, AnimalStage stage) => UpdateEggSprite();
}
