namespace Mollips;

/// <summary>The plant in the nursery's corner.</summary>
public static class NurseryPlantTemplate
{
    const string Picture = "house/furniture/nursery-plant";

    static readonly StateMachine life = new StateMachine()
        .State("rest").To("sway").On("Click")
        .State("sway", new Motion(0.8f)
            .Turn("body", (0, 0), (0.12f, 7), (0.32f, -6), (0.52f, 3), (0.66f, -1.5f), (0.8f, 0))
            .Scale("body", (0, 1, 1), (0.08f, 1.05f, 0.93f), (0.26f, 0.97f, 1.04f), (0.5f, 1, 1)))
        .To("rest").AtEnd()
        .Beside().Flower("left", "LeftFlower")
        .Beside().Flower("right", "RightFlower")
        .Beside().Flower("middle", "MiddleFlower");

    public static NurseryPlant Build(float x, float z)
    {
        Artwork? drawing = Resources.Drawing(Picture);
        SceneObject plant = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(plant);
        DrawnPiece.MakeUsable(plant, new Vector3(3.4f, 3, 1), middle: 0.4f);
        SceneObject body = DrawnPiece.MakeBody(plant, near: "");
        Vector3 water = Beside(drawing?.Mark("water")?.X ?? 0);
        NurseryPlant item = plant.Add(new NurseryPlant
        {
            renderer = body.Child("stems")?.Get<SpriteRenderer>(),
            wateringSlots = [new Slot { positionOffset = water, dropIn = true, endSpeechBubble = true }],
            animator = plant.Add(new Animator(life)),
            blossoms = [MakeBlossom("left"), MakeBlossom("right"), MakeBlossom("middle")],
            animalWateringSFX = Sounds.Effect("water_pour"),
            clickSFX = Sounds.Effect("plant_sway"),
        });
        plant.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateWatering,
            storytimeAction = item.StorytimeActivateWatering,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = water,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 50), new(ANIMAL_NEEDS.SOCIAL, 20)],
        });
        return item;

        // Grows from its own middle.
        NurseryPlant.Blossom MakeBlossom(string side)
        {
            string name = "blossom-" + side;
            SpriteRenderer picture = body.Child(name)!.Get<SpriteRenderer>()!;
            SceneObject place = new(side, body);
            place.Transform.LocalPosition = picture.Sprite!.Rect.Centre.At(0);
            picture.Transform.SetParent(place.Transform);
            return new(picture, [.. drawing!.Sprites.Where(sprite => sprite.Name.StartsWith(name, StringComparison.Ordinal))]);
        }
    }

    static StateMachine Flower(this StateMachine machine, string side, string grows) => machine
        .State("bud", new Motion(0.25f).Scale("body/" + side, (0, 0, 0), (0.25f, 0, 0))).To("blossom").If(grows)
        .State("blossom", new Motion(0.9f)
            .Scale("body/" + side, (0, 0, 0), (0.45f, 1.2f, 1.2f), (0.65f, 0.92f, 0.92f), (0.9f, 1, 1))
            .Turn("body/" + side, (0, -80), (0.5f, 8), (0.9f, 0)))
        .To("bud").IfNot(grows).Blend(0.4f);

    /// <summary>On the floor before it, to the side.</summary>
    static Vector3 Beside(float x)
    {
        const float Depth = -0.5f;
        return new Vector3(x, Depth * Floor.Slope, Depth);
    }
}
