using Engine;

namespace Mollips.Showroom;

/// <summary>Two open rooms in which creatures live by themselves: with a bed, a lamp to play with, and the player's hand.</summary>
public static class Playground
{
    const float Left = -56, Middle = -36, Right = -22, Front = -7.6f, Back = 4;

    public static void Build()
    {
        BuildHouse();
        new SceneObject("family").Add<Family>();
    }

    /// <summary>The rooms with all that stands in them, but without creatures.</summary>
    public static void BuildHouse()
    {
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(-46, 1.3f, -20);
        camera.Add(new Camera());
        camera.Add<SoundSource>();
        SceneObject view = new("view");
        view.Transform.Position = camera.Transform.Position;
        new SceneObject("camera controller").Add(new CameraController
        {
            brain = camera.Add<CameraBrain>(),
            vCamList = [view.Add<VirtualCamera>()],
        });
        new SceneObject("events").Add<EventSystem>();
        Managers.Build();
        Emoticons.AddManager();
        new SceneObject("house manager").Add<HouseManager>();
        new SceneObject("touches").Add<TouchControls>();
        new SceneObject("dragged things").Add<DraggableCameraSubscriptionHandler>();
        new SceneObject("items").Add<ItemManager>();
        new SceneObject("stories").Add<StoryTimeManager>();

        BuildFloor();
        new SceneObject("house").Add(new HouseController
        {
            kidAnimalPrefab = GrownTemplates.Kid,
            adultAnimalPrefab = GrownTemplates.Adult,
            ItemHintPrefab = new Template("hint", () => new SceneObject("hint")),
            activeAreaConfiner = Span("open house", Left, Right),
            sleepEmoticon = Emoticons.Sleep,
            hungerEmoticonKid = Emoticons.Milk,
            hungerEmoticonAdult = Emoticons.Food,
        });
        BuildRoom("Nursery", "house/rooms/nursery", Left, Middle);
        BuildRoom("Kitchen", "house/rooms/kitchen", Middle, Right);
        RoomShell.BuildPost(Middle);
        BedTemplate.Build(-49, 1);
        LampTemplate.Build("lamp-nursery", -41, 1.5f, "Playground");
    }

    public static GrownAnimal AddCreature(string key, string skin, AnimalManager.AnimalStage stage, float x, float z)
    {
        AnimalManager.Instance!.FakeUnlockAnimal(key, stage);
        HouseController house = HouseController.Instance!;
        Vector3 place = new(x, house.GetFloorYFromZ(z), z);
        GrownAnimal animal = (GrownAnimal)(stage == AnimalManager.AnimalStage.Kid ? house.SpawnKid(key, place) : house.SpawnAdult(key, place));
        animal.SwapSkin(skin);
        return animal;
    }

    static void BuildFloor()
    {
        SceneObject floor = new("floor") { Tag = "Floor", Layer = Layers.Background };
        floor.Add(new MeshCollider()).SetMesh([At(Left - 9, -11), At(Right + 9, -11), At(Right + 9, 5), At(Left - 9, 5)], [0, 1, 2, 0, 2, 3]);
        SceneObject wall = new("wall") { Layer = Layers.Background };
        wall.Add(new MeshCollider()).SetMesh(
            [At(Left - 9, 5), At(Right + 9, 5), At(Right + 9, 5) + new Vector3(0, 9, 0), At(Left - 9, 5) + new Vector3(0, 9, 0)], [0, 1, 2, 0, 2, 3]);
        new SceneObject("ground").Add(new WalkArea
        {
            Outline = [new(Left + 1, Front), new(Right - 1, Front), new(Right - 1, Back), new(Left + 1, Back)],
        });
    }

    static void BuildRoom(string key, string drawing, float left, float right)
    {
        RoomShell.Build(drawing, left, right, new Vector2((right - left) * 0.45f, 5.8f));
        Span(key, left, right).Owner.Add(new RoomData { roomKey = key, isActive = true });
    }

    static BoxCollider2D Span(string name, float left, float right)
    {
        SceneObject area = new(name) { Layer = Layers.IgnoreRaycast };
        const float Bottom = -3.2f, Top = 7.5f;
        area.Transform.Position = new Vector3((left + right) / 2, (Bottom + Top) / 2, 0);
        return area.Add(new BoxCollider2D { Size = new Vector2(right - left, Top - Bottom), IsTrigger = true });
    }

    static Vector3 At(float x, float z) => new(x, Floor.HeightAt(z), z);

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
