using Quillotar;

namespace Mollips;

/// <summary>Holds the kinds of food for the whole game.</summary>
public sealed class FoodItemManager : Component
{
    public required FoodItemManagerData data;

    public FoodItemManagerData Data => data;

    static FoodItemManager? Instance { get => field.Living(); set; }

    /// <summary>Makes the manager, for the scene that the game begins with.</summary>
    public static FoodItemManager Add() =>
        new SceneObject("food").Add(new FoodItemManager { data = FoodItemManagerData.Instance ?? MakeCatalogue() });

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(Instance)) Instance = this;
    }

    /// <summary>All that is drawn as food: milk for the little ones, everything else for adults.</summary>
    static FoodItemManagerData MakeCatalogue()
    {
        IEnumerable<Sprite> pictures = Resources.Drawing("house/food/food")?.Sprites ?? [];
        FoodItemManagerData catalogue = new() { foodItemDict = [.. pictures.Select(Entry)] };
        catalogue.Enable();
        return catalogue;

        static DisplayKVP<FoodItemData> Entry(Sprite picture)
        {
            bool isMilk = picture.Name == Food.MILK_FOOD_KEY;
            return new(picture.Name, new FoodItemData(picture, edibleByKid: isMilk, edibleByAdult: !isMilk));
        }
    }
}
