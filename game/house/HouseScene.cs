using Mollips.DecorateMode;
using Quillotar;

namespace Mollips;

/// <summary>The whole house: three rooms are awake, the others sleep in their dusk until a story wakes them.</summary>
public static class HouseScene
{
    /// <summary>Far above the numbers of creatures, and of stories: they are saved.</summary>
    const int FirstStorySticker = 100, FirstGiftSticker = 201;

    /// <summary>Stickers for everybody, with their drawings: they fill the last page of the book. An ad opens the brightest ones.</summary>
    static readonly (string Drawing, string Name, bool IsForAd)[] giftStickers =
    [
        ("party/balloons", "Balloons", true), ("party/cake", "Cake", true), ("party/ice-cream", "Ice cream", false),
        ("sky/rainbow", "Rainbow", true), ("sky/rocket", "Rocket", true), ("garden/kite", "Kite", false), ("garden/snail", "Snail", false),
        ("garden/butterfly", "Butterfly", true), ("rain/whale", "Whale", true), ("rain/umbrella", "Umbrella", false),
        ("rain/cocoa", "Cocoa", false),
    ];

    static float Left => HousePlan.Rooms[0].Left;

    static float Right => HousePlan.Rooms[^1].Right;

    public static void Build()
    {
        KitObjects.Build();
        Managers.Build();
        HouseUI buttons = HouseUITemplate.Build(InterfaceTemplate.Build());
        new SceneObject("touches").Add<TouchControls>();
        new SceneObject("dragged things").Add<DraggableCameraSubscriptionHandler>();
        new SceneObject("tutorial").Add(new TutorialManager { firstStorySTKey = new StoryTimeItem { name = HousePlan.FirstStory } });
        new SceneObject("hints").Add(new HintManager
        {
            markerParent = new SceneObject("edge markers").Transform,
            starGoesIntoLockSound = Sounds.Effect("star_land"),
            storyBoxOpenSound = Sounds.Effect("story_open"),
        });
        new SceneObject("pointing hand").Add(
            new ActionHintManager { hintObject = HintTemplates.Hand, markerObject = HintTemplates.Marker });
        new SceneObject("machines").Add<MPMManager>();
        DrawingSlotTemplate.BuildAll(buttons.Owner.GetInParents<Canvas>()?.Owner.GetInChildren<DrawingsSelectionPopUp>());
        new SceneObject("hats").Add<HouseHatsController>();
        BuildStories();
        new SceneObject("first call").Add(new AIScenarioSequencer { tutorialSequence = TutorialTemplate.Template });
        DecorateTemplate.BuildController();
        BuildRooms();
        BuildController();
        FillCatalogues();
        foreach (HousePlan.Piece piece in HousePlan.Furniture) Place(piece).itemTag = piece.Tag;
        foreach ((Minigame minigame, string drawing, float x, string story) in HousePlan.Doors)
        {
            DoorTemplate.Build(minigame, drawing, x, story);
        }

        BuildEggBoxes();
        Decorate();
    }

    /// <summary>The table of the kitchen, with something on it.</summary>
    public static void SetTable()
    {
        SceneObject table = DrawnPiece.OnFloor("house/furniture/table", -32.6f, -5.2f);
        DrawnPiece.Block(table);
        Serve("fruit-bowl", "food-1");
        Serve("pancakes", "food-2");

        void Serve(string food, string place)
        {
            Vector2 at = Resources.Drawing("house/furniture/table")?.Mark(place) ?? default;
            DrawnPiece.At("house/food/" + food, default, table).Transform.LocalPosition = at.At(-0.01f);
        }
    }

    static void BuildStories()
    {
        StoryTimeManagerData catalogue = StoryTimeManagerData.Instance ?? StoryLibrary.MakeCatalogue();
        catalogue.Enable();
        SceneObject stories = new("stories");
        stories.Add(new StoryTimeManager
        {
            Manager = catalogue,
            emptyAction = stories.Add<EmptyAction>(),
            storyTimeObjectHolder = new SceneObject("things for stories").Transform,
            instructionsTemplate = InstructionTemplate.Template,
        });
        UnlockableItemManagerData keepsakes = UnlockableItemManagerData.Instance ?? Keepsakes.MakeCatalogue();
        keepsakes.Enable();
        SceneObject holder = new("keepsakes");
        holder.Add(new UnlockableItemManager { Manager = keepsakes, objectParent = holder.Transform });
    }

    static void BuildController()
    {
        PolygonCollider2D house = HouseGround.Area("house", Left, Right), openHouse = HouseGround.Area("open house", Left, Right);
        HouseCamera.Build(x: -54, house, openHouse);
        ActiveAreaConfinerController light = openHouse.Owner.Add(new ActiveAreaConfinerController { confiner = openHouse });
        (light.leftBorderShadow, light.leftInactiveMask) = Dusk.Build(isRight: false, length: 72);
        (light.rightBorderShadow, light.rightInactiveMask) = Dusk.Build(isRight: true, length: 72);
        new SceneObject("controller").Add(new HouseController
        {
            activeAreaConfinerController = light,
            totalAreaConfinerController = house.Owner.Add(new ConfinerController { confiner = house }),
            backgroundMusic = Sounds.Music("music_house"),
            eggAnimalPrefab = NurseryTemplates.Egg,
            babyAnimalPrefab = NurseryTemplates.Baby,
            kidAnimalPrefab = GrownTemplates.Kid,
            adultAnimalPrefab = GrownTemplates.Adult,
            ItemHintPrefab = SlotHintTemplate.Template,
            petsCollectionHint = PetsHintTemplate.BuildNest(),
            collectableRewardPrefab = PickupTemplate.Pickup,
            foodItemPrefab = FoodTemplate.Food,
            defaultDrawing = Resources.Sprite("house/drawing/rainbow"),
            itemBoxPrefab = BoxTemplates.Item,
            itemBoxSprites = BoxTemplates.Looks,
            sleepEmoticon = Emoticons.Sleep,
            hungerEmoticonKid = Emoticons.Milk,
            hungerEmoticonAdult = Emoticons.Food,
        });
        new SceneObject("items").Add(new ItemManager { stickerBoxPrefab = BoxTemplates.Sticker, stickerList = MakeStickers() });
    }

    /// <summary>One for every creature, one for every story, and gifts: for an ad each, or free where there are none.</summary>
    static List<StickerParameterSO> MakeStickers() =>
    [
        .. AnimalManagerData.Instance!.animalDict.Select(static (animal, index) => new StickerParameterSO
        {
            id = index + 1,
            key = animal.Key,
            description = char.ToUpperInvariant(animal.Key[0]) + animal.Key[1..],
            unlockRequirement = UnlockRequirement.Animal,
            sprite = Resources.Sprite($"stickers/friends/{animal.Key}/sticker"),
        }),
        .. StoryTimeManagerData.Instance!.storyTimeDict.Where(static story => story.Value.isLive).Select(static story => new StickerParameterSO
        {
            id = FirstStorySticker + StoryTimeManager.ParseStoryNumberFromKey(story.Key),
            key = story.Key,
            description = story.Key[(story.Key.IndexOf(' ') + 1)..],
            unlockRequirement = UnlockRequirement.StoryTime,
            sprite = story.Value.flowName == "" ? null : Resources.Sprite($"stickers/stories/{story.Value.flowName}/sticker"),
        }),
        .. giftStickers.Select(static (gift, index) => new StickerParameterSO
        {
            id = FirstGiftSticker + index,
            description = gift.Name,
            unlockRequirement = UnlockRequirement.Ad,
            state = gift.IsForAd && AdServices.CanShowAd(AdLocation.KEYWORD_DRAG_ITEM, skipNoFill: true)
                ? StickerState.Empty
                : StickerState.Collected,
            sprite = Resources.Sprite("stickers/gifts/" + gift.Drawing),
        }),
    ];

    static void BuildRooms()
    {
        HouseGround.Build(Left, Right);
        RoomUnlockManagerData rooms = RoomUnlockManagerData.Instance ?? new RoomUnlockManagerData();
        rooms.itemDict.Clear();
        foreach (HousePlan.Room room in HousePlan.Rooms)
        {
            RoomUnlockScriptableObject data = new() { roomKey = room.Key, activeAfterStorytime = new StoryTimeItem { name = room.Story } };
            rooms.itemDict.Add(new(room.Key, data));
            RoomShell.Build("house/rooms/" + room.Drawing, room.Left, room.Right, HouseGround.Room(data, room.Left, room.Right));
            RoomShell.BuildPost(room.Left);
        }

        RoomShell.BuildPost(Right);
        rooms.Enable();
        new SceneObject("rooms").Add(new RoomUnlockManager { Manager = rooms });
    }

    /// <summary>What comes in a box has to be known before any item wakes.</summary>
    static void FillCatalogues()
    {
        HouseItemManagerData items = HouseItemManagerData.Instance ?? new HouseItemManagerData();
        items.houseItemData =
        [
            .. HousePlan.Furniture.Where(static piece => piece.Tag != "").Select(static piece => new DisplayKVP<HouseItemData>(
                piece.Tag, piece.Box is { } type ? new HouseItemData(true, BoxTemplates.Over(type, piece.BoxScale, piece.Paper)) : default)),
        ];
        items.Enable();
    }

    public static ItemBase Place(HousePlan.Piece piece) => piece.Drawing switch
    {
        "bed" => BedTemplate.Build(piece.X, piece.Z),
        "lamp" => LampTemplate.Build(piece.Drawing, piece.X, piece.Z, "Bedroom_Lamp"),
        "lamp-nursery" => LampTemplate.Build(piece.Drawing, piece.X, piece.Z, "Nursery_Lamp"),
        "nursery-bed" => NurseryBedTemplate.Build(piece.X, piece.Z),
        "baby-food-machine" => BabyFoodMachineTemplate.Build(piece.X, piece.Z),
        "fridge" => FridgeTemplate.Build(piece.X, piece.Z),
        "piggy-bank" => PiggyBankTemplate.Build(piece.X, piece.Z),
        "bear-toy" => BearToyTemplate.Build(piece.X, piece.Z),
        "baby-gym" => BabyGymTemplate.Build(piece.X, piece.Z),
        "toilet" => ToiletTemplate.Build(piece.X, piece.Z),
        "massage-chair" => MassageChairTemplate.Build(piece.X, piece.Z),
        "ball-pit" => BallpitTemplate.Build(piece.X, piece.Z),
        "bookshelf" => BookshelfTemplate.Build(piece.X, piece.Z),
        "bench" => BenchHallTemplate.Build(piece.X, piece.Z),
        "toy-airplane" => ToyAirplaneTemplate.Build(piece.X, piece.Z),
        "armchair" => ArmchairTemplate.Build(piece.X, piece.Z),
        "stroller" => StrollerTemplate.Build(piece.X, piece.Z),
        "washing-machine" => WashingMachineTemplate.Build(piece.X, piece.Z),
        "bubble-machine" => BubbleMachineTemplate.Build(piece.X, piece.Z),
        "sink" => SinkTemplate.Build(piece.X, piece.Z),
        "piano" => PianoTemplate.Build(piece.X, piece.Z),
        "bath" => BathTemplate.Build(piece.X, piece.Z),
        "bathroom-window" => BathroomTemplate.BuildWindow(new Vector3(piece.X, piece.Height ?? 0, piece.Z)),
        "bathroom-plant" => PlaceBathroomPlant(piece),
        "television" => PlaceTelevision(piece),
        "nursery-plant" => NurseryPlantTemplate.Build(piece.X, piece.Z),
        "whiteboard" => WhiteboardTemplate.Build(piece.X, piece.Z),
        "house-window" => HouseWindowTemplate.Build(new Vector3(piece.X, piece.Height ?? 0, piece.Z)),
        _ => PlaceOrnament(piece),
    };

    static Ornament PlaceTelevision(HousePlan.Piece piece)
    {
        Ornament television = PlaceOrnament(piece);
        TVShowTemplate.Add(television.Owner);
        return television;
    }

    static Ornament PlaceBathroomPlant(HousePlan.Piece piece)
    {
        Ornament plant = PlaceOrnament(piece);
        BathroomTemplate.AddPlant(plant.Owner);
        return plant;
    }

    static Ornament PlaceOrnament(HousePlan.Piece piece)
    {
        float height = piece.Height ?? HouseController.GetFloorYFromZStatic(piece.Z);
        SceneObject thing = DrawnPiece.At("house/furniture/" + piece.Drawing, new Vector3(piece.X, height, piece.Z));
        if (piece.Height is null) DrawnPiece.Block(thing);
        return thing.Add(new Ornament { renderer = thing.GetAllInChildren<SpriteRenderer>().MaxBy(static part => part.Sprite!.Size.X) });
    }

    static void BuildEggBoxes()
    {
        IEnumerable<string> creatures = AnimalManagerData.Instance!.animalDict.Select(static entry => entry.Key)
            .Where(static key => key != HouseController.FirstAnimalKey);
        foreach ((string creature, (float x, float z, string? paper)) in creatures.Zip(HousePlan.EggBoxes))
        {
            BoxTemplates.PlaceEgg(creature, x, z, paper);
        }
    }

    static void Decorate()
    {
        const float Wall = 4.85f;
        foreach ((string rug, float x, float z, float size) in HousePlan.Rugs) RoomShell.LayRug("rug-" + rug, x, z, size: size);
        DrawnPiece.OnFloor("house/furniture/ball", -53.9f, -6.1f);
        DrawnPiece.At("house/furniture/shelf", new Vector3(-26.5f, HouseController.GetFloorYFromZStatic(Wall) + 2, Wall));
        SetTable();
    }
}
