namespace Mollips;

/// <summary>What the stories leave in the house: friends that have moved in, and things that were made.</summary>
static class Keepsakes
{
    static readonly (string Name, Func<SceneObject> Build, Vector3 Place, string From, string To)[] all =
    [
        // The snail goes ahead of whoever wakes the next room.
        ("snail in the bedroom", () => Snail("look", 0.7f), new(-10.6f, 2.74f, 4.4f), "3 Hats", "4 Blanket"),
        ("snail in the living room", () => Snail("sleep", 0.8f), new(-75.1f, 2.74f, 4.4f), "4 Blanket", "6 Sun spot"),
        ("snail in the hall", () => Snail("look", 0.8f), new(-90.3f, 1.2f, 3.4f), "6 Sun spot", "7 Balls"),
        ("snail in the second living room", () => Snail("look", 0.8f), new(2.3f, 0.95f, 2.6f), "7 Balls", "8 Drops"),
        ("snail in the bathroom", () => Snail("happy", 0.8f), new(-105, -1.3f, -3.6f), "8 Drops", StoryTimeItem.End),
        ("ship", Ship, new(12.8f, -1.6f, -4.4f), "10 Ship", StoryTimeItem.End),
        ("night light", NightLight, new(-8.05f, 2.02f, 0.9f), "13 Night light", StoryTimeItem.End),

        // The light of the house reaches out to things with a tag: without these the rooms at its ends would fall asleep again.
        ("second living room plant", () => Plant("living_room_2_plant", 0.62f), OnFloor(23.2f, -1.2f), "7 Balls", StoryTimeItem.End),
        ("bathroom corner plant", () => Plant("bathroom_corner_plant", 0.62f), OnFloor(-119.2f, 0.2f), "8 Drops", StoryTimeItem.End),
    ];

    public static UnlockableItemManagerData MakeCatalogue()
    {
        UnlockableItemManagerData catalogue = new();
        foreach ((string name, Func<SceneObject> build, Vector3 place, string from, string to) in all)
        {
            ResourcesHelper.Templates[ResourcesHelper.UNLOCKABLE_ITEM_FOLDER + name] = new Template(name, () =>
            {
                SceneObject thing = build();
                thing.Name = name;
                return thing;
            });
            catalogue.itemDict.Add(new(name, new UnlockableItemScriptableObject
            {
                prefabName = name,
                pos = place,
                activeAfterStorytime = new StoryTimeItem { name = from },
                inactiveAfterStorytime = new StoryTimeItem { name = to },
            }));
        }

        return catalogue;
    }

    static Vector3 OnFloor(float x, float z) => new(x, Floor.HeightAt(z), z);

    static SceneObject Snail(string animation, float size) => Figure("snail", animation, size);

    static SceneObject Figure(string skeleton, string animation, float size)
    {
        SceneObject figure = new(skeleton);
        figure.Transform.LocalScale = new Vector3(size);
        figure.Add(new SkeletonRenderer(skeleton)).Skeleton.State.Set(0, animation, loop: true);
        return figure;
    }

    static SceneObject Ship()
    {
        SceneObject ship = new("ship");
        string[] parts = ["shadow", "back", "front", "paint"];
        for (int i = 0; i < parts.Length; i++) DrawnPiece.Part(ship, Resources.Sprite("stories/present/" + parts[i])!, i);
        DrawnPiece.Block(ship);
        return ship;
    }

    static SceneObject NightLight()
    {
        SceneObject light = Figure("little-star", "sleep", 1);
        SpriteRenderer hat = DrawnPiece.Part(light, Resources.Sprite("stories/hats/hat-small")!, 1);
        hat.Transform.LocalPosition += new Vector3(0, 0.76f, 0);
        return light;
    }

    static SceneObject Plant(string tag, float size = 1)
    {
        SceneObject plant = DrawnPiece.At("house/furniture/plant", default);
        DrawnPiece.Block(plant);
        plant.Transform.LocalScale = new Vector3(size);
        plant.Add(new Ornament { itemTag = tag, renderer = plant.GetAllInChildren<SpriteRenderer>().MaxBy(static part => part.Sprite!.Size.Y) });
        return plant;
    }
}
