using static Mollips.HiddenRewardScriptableObject;
using static Mollips.StoryTimeItem;

namespace Mollips;

/// <summary>The plan of the house: its rooms from left to right, what stands in them, what still waits in a box, and which stories wake what.</summary>
public static class HousePlan
{
    /// <summary>The one that the player is led to.</summary>
    public const string FirstStory = "1 Star";

    public static readonly Room[] Rooms =
    [
        new("Bathroom", "bathroom", Floor.Left, -100, "8 Drops", "wall-bubbles", "floor-ice-tiles"),
        new("LivingRoom Hall", "hall", -100, -84, "6 Sun spot", "wall-stripes", "floor-mint-lozenges"),
        new("LivingRoom", "living-room", -84, -64, "4 Blanket", "wall-sprigs", "floor-mint-boards"),
        new("Nursery", "nursery", -64, -36, Beginning, "wall-hearts", "floor-lozenges"),
        new("Kitchen", "kitchen", -36, -18, Beginning, "wall-drops", "floor-kitchen-tiles"),
        new("LivingRoom Bedroom", "bedroom", -18, 0, Beginning, "wall-stars", "floor-rose-boards"),
        new("LivingRoom 2", "living-room-2", 0, Floor.Right, "7 Balls", "wall-flowers", "floor-mint-boards"),
    ];

    /// <summary>
    /// Outside the rooms that are open from the beginning, only what comes in a box has a tag: the light reaches out for tags.
    /// </summary>
    public static readonly Piece[] Furniture =
    [
        new("nursery-bed", -54, 2, NurseryBedTemplate.Build, GlobalConstants.BABY_BED_TAG),
        new("baby-food-machine", -48.45f, 1.5f, BabyFoodMachineTemplate.Build, GlobalConstants.MILK_MACHINE_TAG, BoxType.Wide),
        new("lamp-nursery", -60.9f, 3.2f, static (x, z) => LampTemplate.Build("lamp-nursery", x, z, "Nursery_Lamp"),
            GlobalConstants.NURSERY_LAMP_TAG, BoxType.Tall, "coral", 0.8f),
        new("baby-gym", -40.3f, -2.8f, BabyGymTemplate.Build, "nursery_baby_gym", BoxType.Wide),
        new("nursery-plant", -38.2f, 3.2f, NurseryPlantTemplate.Build, "nursery_plant", BoxType.Tall, "coral", 0.8f),

        new("sink", -29.5f, 3.2f, SinkTemplate.Build, "kitchen_sink", BoxType.Wide, "coral", 1),
        new("fridge", -21, 1.6f, FridgeTemplate.Build, "kitchen_fridge"),

        new("lamp", -16.3f, 2.8f, static (x, z) => LampTemplate.Build("lamp", x, z, "Bedroom_Lamp"),
            "bedroom_lamp", BoxType.Tall, BoxScale: 0.8f),
        new("bed", -11, 0.8f, BedTemplate.Build, "bedroom_bed"),
        new("bear-toy", -2.6f, -0.6f, BearToyTemplate.Build, "bedroom_bear_toy", BoxType.Square, "sky", 1),
        new("piggy-bank", -3.4f, -4.6f, PiggyBankTemplate.Build, "bedroom_piggy_bank"),

        new("bookshelf", -82, 3.6f, BookshelfTemplate.Build, "living_room_bookshelf", BoxType.Tall, BoxScale: 0.85f),
        new("armchair", -78.2f, -0.2f, ArmchairTemplate.Build, "living_room_armchair", BoxType.Wide, "teal"),
        new("house-window", -74.5f, 4.8f, static (x, z) => HouseWindowTemplate.Build(new Vector3(x, 2.6f, z))),
        new("piano", -69.8f, 2.4f, PianoTemplate.Build, "living_room_piano", BoxType.Wide, "lilac"),
        new("toy-airplane", -67.2f, -4.2f, ToyAirplaneTemplate.Build, "living_room_toy_airplane", BoxType.Wide, "teal", 1),

        new("bench", -96.9f, 2.6f, BenchHallTemplate.Build, "hall_bench", BoxType.Wide, BoxScale: 1),
        new("stroller", -87.2f, 2, StrollerTemplate.Build, "hall_stroller", BoxType.Wide, "coral"),

        new("ball-pit", 8.2f, -3.8f, BallpitTemplate.Build, "living_room_2_ball_pit", BoxType.Wide, "teal"),
        new("television", 10.3f, 3.6f, TVShowTemplate.Build, "living_room_2_television", BoxType.Square),
        new("whiteboard", 14.4f, 2.8f, WhiteboardTemplate.Build, "living_room_2_whiteboard", BoxType.Wide, BoxScale: 1.1f),
        new("massage-chair", 20.1f, 1.4f, MassageChairTemplate.Build, "living_room_2_massage_chair", BoxType.Wide, "coral", 1.1f),

        new("toilet", -117.6f, 3.4f, ToiletTemplate.Build, "bathroom_toilet", BoxType.Tall, "coral", 0.85f),
        new("washing-machine", -112.9f, 2.8f, WashingMachineTemplate.Build, "bathroom_washing_machine", BoxType.Wide, "teal"),
        new("bathroom-plant", -109.4f, 4, BathroomTemplate.BuildPlant),
        new("bathroom-window", -108.1f, 4.8f, static (x, z) => BathroomTemplate.BuildWindow(new Vector3(x, 2.5f, z))),
        new("bath", -108, -0.6f, BathTemplate.Build),
        new("bubble-machine", -102.7f, 2.8f, BubbleMachineTemplate.Build, "bathroom_bubble_machine", BoxType.Wide, "coral"),
    ];

    public static readonly (Minigame Minigame, string Drawing, float X, string Story)[] Doors =
    [
        (Minigame.Jumper, "door-jumper", -42.3f, FirstStory),
        (Minigame.Constructor, "door-constructor", -34.2f, "2 Hiccup"),
        (Minigame.Drawing, "door-drawing", -65.9f, "5 Flower"),
        (Minigame.HatDecoration, "door-hats", -5.6f, "3 Hats"),
        (Minigame.PetsRacing, "door-race", -92.8f, "6 Sun spot"),
        (Minigame.Golf, "door-golf", 5.4f, "7 Balls"),
    ];

    /// <summary>Where drawings can hang; the middle of each. Saved drawings and stories know them by their number here.</summary>
    public static readonly (TemplateType Template, float X, float Y)[] Frames =
    [
        (TemplateType.Picture, -58.9f, 3.86f), (TemplateType.Book, -56.7f, 3.86f), (TemplateType.Canvas, -44.8f, 3.86f),
        (TemplateType.Picture, -78.4f, 4.3f), (TemplateType.Canvas, -96.9f, 4.4f), (TemplateType.Book, 1.9f, 4),
    ];

    /// <summary>Where hats stand that nobody wears: beside the door to the hat maker's room.</summary>
    public static readonly Vector2 HatLedge = new(-7.95f, 3.9f);

    public static readonly (string Rug, float X, float Z, float Size)[] Rugs =
    [
        ("honey", -58.9f, -2.2f, 1.15f), ("teal", -25.9f, -3.8f, 1), ("lilac", -10.4f, -3.3f, 1.3f), ("lilac", -73.9f, -3.8f, 1.1f),
        ("coral", -92.4f, -3, 1.05f), ("coral", 17.8f, -3.7f, 1.1f), ("teal", -113, -3, 0.95f),
    ];

    /// <summary>
    /// Pots with eggs, beside the rugs: one for each creature but the first. The first ones stand at both ends of the house, where they
    /// let the dusk show. The rooms that open last have the most: so somebody is always growing, and each story finds its adults.
    /// </summary>
    public static readonly (float X, float Z, string? Paper)[] EggBoxes =
    [
        (-118.4f, -5.6f, "coral"), (22.4f, -6, null), (-44.6f, -6.4f, "coral"), (-21, -6, "coral"), (-16, -6, "lilac"),
        (5.6f, -6.4f, "lilac"), (-69.9f, -6.2f, "lilac"), (-96.2f, -6.2f, "coral"), (2, -5.8f, "coral"), (-5.8f, -6.2f, "lilac"),
        (-108.8f, -6.2f, null),
    ];

    /// <summary>Where surprises turn up, and from which side. Some places come with a piece of furniture.</summary>
    public static readonly (string Name, Vector3 Place, SlideInLocationType From, string Tag)[] HidingPlaces =
    [
        ("on the mushroom", new(-61.1f, 4.5f, 2.9f), SlideInLocationType.top, GlobalConstants.NURSERY_LAMP_TAG),
        ("between the dishes", new(-32.4f, -0.6f, -5.5f), SlideInLocationType.top, ""),
        ("on the bed's headboard", new(-14.15f, 3.6f, 0.5f), SlideInLocationType.top, ""),
        ("on the bookshelf", new(-83, 2.75f, 3.3f), SlideInLocationType.top, "living_room_bookshelf"),
    ];

    /// <summary>Where decorate mode has its buttons: between the furniture, and so close together that every view shows some.</summary>
    public static readonly float[]
        WallButtons = [-115.4f, -105.2f, -98.7f, -87, -76.7f, -71.6f, -62.9f, -51.6f, -40.2f, -32.3f, -23.8f, -14.4f, -2.3f, 8.1f, 18.2f],
        FloorButtons = [-112.6f, -104, -98.6f, -91.8f, -75.5f, -67.2f, -60.5f, -50.8f, -40.2f, -29.2f, -23.8f, -11.6f, -1.1f, 6, 12.6f, 18.2f];

    /// <param name="Wall">With <paramref name="Floor"/> how it looks until the player decorates it.</param>
    public readonly record struct Room(string Key, string Drawing, float Left, float Right, string Story, string Wall, string Floor);

    /// <param name="Build">Makes it there; without it, the drawing is an ornament on the floor.</param>
    /// <param name="Box">What it comes in; none if it is there from the beginning.</param>
    /// <param name="Paper">A colour of its room; the drawing's first one unless said.</param>
    public readonly record struct Piece(
        string Drawing, float X, float Z, Func<float, float, ItemBase>? Build = null, string Tag = "", BoxType? Box = null, string? Paper = null,
        float BoxScale = 0.9f)
    {
        public ItemBase Place() => Build?.Invoke(X, Z) ?? Ornament.Build(Drawing, X, Z);
    }
}
