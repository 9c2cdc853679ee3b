using Mollips.DecorateMode;
using Mollips.StickerBook;

namespace Mollips;

/// <summary>The whole house: three rooms are awake, the others sleep in their dusk until a story wakes them.</summary>
public static class HouseScene
{
    public static void Build()
    {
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
        new SceneObject("order of calls").Add<CallOrder>();
        new SceneObject("machines").Add<MPMManager>();
        DrawingSlotTemplate.BuildAll(buttons.Owner.GetInParents<Canvas>()?.Owner.GetInChildren<DrawingsSelectionPopUp>());
        new SceneObject("hats").Add<HouseHatsController>();
        HatShelfTemplate.BuildLedge(HousePlan.HatLedge, buttons.Owner.GetInParents<Canvas>()!.Owner.GetInChildren<HatShelfUI>()!);
        BuildStories();
        new SceneObject("first call").Add(new AIScenarioSequencer { tutorialSequence = TutorialTemplate.Template });
        DecorateTemplate.BuildController();
        BuildRooms();
        BuildController();
        FillCatalogues();
        foreach (HousePlan.Piece piece in HousePlan.Furniture)
        {
            ItemBase item = piece.Place();
            item.itemTag = piece.Tag;
            Knockable.Make(item.Owner);
        }

        foreach ((Minigame minigame, string drawing, float x, string story) in HousePlan.Doors)
        {
            DoorTemplate.Build(minigame, drawing, x, story);
        }

        BuildEggBoxes();
        Decorate();
    }

    /// <summary>The table of the kitchen. Nothing on it looks like food, as that would be for whoever is hungry.</summary>
    public static void SetTable()
    {
        SceneObject table = DrawnPiece.OnFloor("house/furniture/table", -32.6f, -5.2f);
        DrawnPiece.Block(table);
        Lay("vase", "left");
        Lay("teapot", "right");
        Knockable.Make(table);

        void Lay(string thing, string place)
        {
            Vector2 at = Resources.Drawing("house/furniture/table")?.Mark(place) ?? default;
            DrawnPiece.At("house/furniture/" + thing, default, table).Transform.LocalPosition = at.At(-0.01f);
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
        PolygonCollider2D house = HouseGround.Area("house", Floor.Left, Floor.Right);
        PolygonCollider2D openHouse = HouseGround.Area("open house", Floor.Left, Floor.Right);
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
            itemBoxPrefab = BoxTemplates.Item,
            itemBoxSprites = BoxTemplates.Looks,
            sleepEmoticon = Emoticons.Sleep,
            hungerEmoticonKid = Emoticons.Milk,
            hungerEmoticonAdult = Emoticons.Food,
            openedHouseEventSO = JumperFunnel.OpenedHouse,
            purchasedItemEventSO = JumperFunnel.PurchasedItem,
        });
        new SceneObject("items").Add(new ItemManager { stickerBoxPrefab = BoxTemplates.Sticker, stickerList = StickerCatalogue.Make() });
    }

    static void BuildRooms()
    {
        HouseGround.Build(Floor.Left, Floor.Right);
        RoomUnlockManagerData rooms = RoomUnlockManagerData.Instance ?? new RoomUnlockManagerData();
        rooms.itemDict.Clear();
        foreach (HousePlan.Room room in HousePlan.Rooms)
        {
            RoomUnlockScriptableObject data = new() { roomKey = room.Key, activeAfterStorytime = new StoryTimeItem { name = room.Story } };
            rooms.itemDict.Add(new(room.Key, data));
            RoomShell.Build("house/rooms/" + room.Drawing, room.Left, room.Right, HouseGround.Room(data, room.Left, room.Right));
            RoomShell.BuildPost(room.Left);
        }

        RoomShell.BuildPost(Floor.Right);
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

    static void BuildEggBoxes()
    {
        string[] creatures = [.. AnimalManagerData.Instance!.animalDict.Select(static entry => entry.Key)
            .Where(static key => key != AnimalManager.FirstAnimalKey)];
        if (creatures.Length > HousePlan.EggBoxes.Length)
        {
            Log.Error($"The egg of {creatures[HousePlan.EggBoxes.Length]} has no place in HousePlan.EggBoxes: nobody can get it.");
        }

        foreach ((string creature, (float x, float z, string? paper)) in creatures.Zip(HousePlan.EggBoxes))
        {
            BoxTemplates.PlaceEgg(creature, x, z, paper);
        }
    }

    static void Decorate()
    {
        const float Wall = 4.85f;
        foreach ((string rug, float x, float z, float size) in HousePlan.Rugs) RoomShell.LayRug("rug-" + rug, x, z, size: size);
        HouseBall.Build(-53.9f, -6.1f);
        Knockable.Make(DrawnPiece.At("house/furniture/shelf", new Vector3(-26.5f, Floor.HeightAt(Wall) + 2, Wall)));
        SetTable();
    }
}
