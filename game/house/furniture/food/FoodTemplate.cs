namespace Mollips;

/// <summary>Builds food, wherever it comes from.</summary>
public static class FoodTemplate
{
    /// <summary>Lies about in the house until somebody eats it.</summary>
    public static Template Food { get; } = new("food", Build);

    static SceneObject Build()
    {
        SceneObject food = new("food");
        SpriteRenderer picture = food.Add<SpriteRenderer>();
        Collider collider = food.Add(new BoxCollider
        {
            Centre = new Vector3(0, 0.35f, 0),
            Size = new Vector3(0.8f, 0.8f, 0.4f),
            IsTrigger = true,
        });
        Body body = food.Add(new Body { IsKinematic = true, UsesGravity = false });
        food.Add<DepthScaler>();
        SceneObject use = new("meal", food) { Layer = GameLayers.ObjectOfInterest };
        use.Add(new BoxCollider2D { Centre = new Vector2(0, 0.3f), Size = new Vector2(0.3f, 0.3f), IsTrigger = true });
        ObjectOfInterest meal = new()
        {
            objectType = OOI_TYPE.FOOD,
            baseScore = ObjectOfInterest.WorthAnyWay,
            parameterChanges = [new(ANIMAL_NEEDS.HUNGER, 100)],
        };
        Food item = food.Add(new Food
        {
            spriteRenderer = picture,
            rb = body,
            collider = collider,
            meal = meal,
            pickUpSFX = Sounds.Effect("ui_pick"),
            dropSFX = Sounds.Effect("box_land"),
            childFoodGivenReactSFX = Sounds.AllTakes("pet_happy"),
            shadowPrefab = ShadowController.OfSize(0.085f),
        });
        meal.interestObject = item;
        meal.action = item.GetEaten;
        use.Add(meal);
        return food;
    }
}
