namespace Mollips.Showroom;

/// <summary>Two open rooms in which creatures live by themselves: with a bed, a lamp to play with, and the player's hand.</summary>
public static class Playground
{
    const float Left = -62, Middle = -36, Right = -22;

    public static void Build()
    {
        BuildHouse();
        AddPantry();
        new SceneObject("family").Add<Family>();
    }

    /// <summary>The rooms with all that stands in them, but without creatures.</summary>
    public static void BuildHouse()
    {
        BuildRooms();
        BedTemplate.Build(-49, 1);
        BabyFoodMachineTemplate.Build(-57, 2.8f);
        LampTemplate.Build("lamp-nursery", -41, 1.5f, "Playground");
        HouseWindowTemplate.Build(new Vector3(-38.6f, 2.6f, 4.8f));
    }

    /// <summary>A nursery and a kitchen in which nothing stands yet.</summary>
    public static void BuildRooms()
    {
        PolygonCollider2D house = HouseGround.Area("house", Left, Right), openHouse = HouseGround.Area("open house", Left, Right);
        HouseCamera.Build(x: -46, house, openHouse);
        new SceneObject("events").Add<EventSystem>();
        Managers.Build();
        new SceneObject("touches").Add<TouchControls>();
        new SceneObject("dragged things").Add<DraggableCameraSubscriptionHandler>();
        new SceneObject("items").Add<ItemManager>();
        new SceneObject("stories").Add<StoryTimeManager>();
        new SceneObject("machines").Add<MPMManager>();

        HouseGround.Build(Left, Right);
        new SceneObject("house").Add(new HouseController
        {
            collectableRewardPrefab = PickupTemplate.Pickup,
            foodItemPrefab = FoodTemplate.Food,
            eggAnimalPrefab = NurseryTemplates.Egg,
            babyAnimalPrefab = NurseryTemplates.Baby,
            kidAnimalPrefab = GrownTemplates.Kid,
            adultAnimalPrefab = GrownTemplates.Adult,
            ItemHintPrefab = SlotHintTemplate.Template,
            activeAreaConfinerController = openHouse.Owner.Add(new ActiveAreaConfinerController { confiner = openHouse }),
            totalAreaConfinerController = house.Owner.Add(new ConfinerController { confiner = house }),
            sleepEmoticon = Emoticons.Sleep,
            hungerEmoticonKid = Emoticons.Milk,
            hungerEmoticonAdult = Emoticons.Food,
        });
        BuildRoom("Nursery", "house/rooms/nursery", Left, Middle);
        BuildRoom("Kitchen", "house/rooms/kitchen", Middle, Right);
        RoomShell.BuildPost(Middle);
    }

    /// <summary>From now on there is always something to eat.</summary>
    public static void AddPantry() => new SceneObject("pantry").Add<Pantry>();

    public static GrownAnimal AddCreature(string key, string skin, AnimalManager.AnimalStage stage, float x, float z)
    {
        AnimalManager.Instance!.FakeUnlockAnimal(key, stage);
        HouseController house = HouseController.Instance!;
        Vector3 place = new(x, Floor.HeightAt(z), z);
        GrownAnimal animal = (GrownAnimal)(stage == AnimalManager.AnimalStage.Kid
            ? house.SpawnKid(key, place)
            : house.SpawnAdult(key, place));
        animal.SwapSkin(skin);
        return animal;
    }

    /// <summary>
    /// One of a dozen in which every kind of creature comes three times, each time under a key of its own, and every kind but the first
    /// has a kid.
    /// </summary>
    public static GrownAnimal AddToCrowd(int number)
    {
        List<DisplayKVP<AnimalData>> kinds = CreatureCatalogue.Make().animalDict;
        DisplayKVP<AnimalData> kind = kinds[number % kinds.Count];
        int copy = number / kinds.Count;
        AnimalManager roster = AnimalManager.Instance!;
        string key = $"{kind.Key} {copy + 1}";
        roster.data = new AnimalManagerData { animalDict = [.. roster.data.animalDict, new DisplayKVP<AnimalData>(key, kind.Value)] };

        bool isKid = (number + copy) % kinds.Count == kinds.Count - 1;
        string skin = (kind.Value.type == AnimalData.AnimalType.Bird ? "birds/" : "animals/") + kind.Key + (isKid ? " baby" : "");
        return AddCreature(
            key, skin, isKid ? AnimalManager.AnimalStage.Kid : AnimalManager.AnimalStage.Adult, -52 + number, -5 + (number % 3 * 2));
    }

    static void BuildRoom(string key, string drawing, float left, float right)
    {
        RoomShell.Build(drawing, left, right);
        RoomUnlockScriptableObject data =
            new() { roomKey = key, activeAfterStorytime = new StoryTimeItem { name = StoryTimeItem.Beginning } };
        HouseGround.Room(data, left, right).isActive = true;
    }

    /// <summary>Lays something new to eat on the floor whenever little is left.</summary>
    sealed class Pantry : Component
    {
        const int Least = 3;

        static readonly string[] dishes = ["apple", "carrot", "cheese", "fish", "berry", "bread", "melon", "muffin"];

        protected override void Start() => Run(Serve());

        static IEnumerator<Wait> Serve()
        {
            List<Food> foods = HouseController.Instance!.foodItems;
            while (true)
            {
                foods.RemoveAll(static food => food == null);
                int bottles = foods.Count(static food => food.GetData().key == Food.MILK_FOOD_KEY);
                for (int i = foods.Count - bottles; i < Least; i++) Lay(Chance.Pick(dishes), Right);
                if (bottles == 0) Lay(Food.MILK_FOOD_KEY, Middle);
                yield return Wait.Seconds(3);
            }
        }

        /// <param name="right">Kids go no further than the nursery.</param>
        static void Lay(string food, float right)
        {
            Vector3 place = new(Chance.Range(Left + 4, right - 4), 0, Chance.Range(-6f, -2f));
            HouseController.Instance!.SpawnFood(new CollectibleData
            {
                type = CollectibleType.Food,
                key = food,
                position = place,
                amount = 1,
            });
        }
    }

    /// <summary>A cat, a bunny, an owl and a kid move in.</summary>
    sealed class Family : Component
    {
        protected override void Start()
        {
            AddCreature("cat", "animals/cat", AnimalManager.AnimalStage.Adult, -47, -3);
            AddCreature("bunny", "animals/bunny", AnimalManager.AnimalStage.Adult, -43, -5);
            AddCreature("owl", "birds/owl", AnimalManager.AnimalStage.Adult, -50, -2);
            AddCreature("kid", "animals/cat baby", AnimalManager.AnimalStage.Kid, -45.5f, -6);
        }
    }
}
