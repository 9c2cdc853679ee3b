namespace Mollips;

/// <summary>Builds the boxes that wait in the house.</summary>
public static class BoxTemplates
{
    const string Pictures = "house/furniture/boxes/";

    /// <summary>The next box shakes now and then: something in it wants out. One whose turn has not come only wobbles when it is tapped.</summary>
    static readonly StateMachine waiting = new StateMachine()
        .State("waits").To("calls").If("isActive").If("isNext").To("wobbles").On("refuse")
        .State("wobbles", new Motion(0.5f)
            .Turn("box", (0, 0), (0.08f, 4), (0.2f, -4), (0.32f, 2), (0.44f, -1), (0.5f, 0))
            .Scale("box", (0, 1, 1), (0.1f, 1.04f, 0.96f), (0.25f, 0.98f, 1.03f), (0.5f, 1, 1)))
        .To("waits").AtEnd()
        .State("calls", new Motion(2.6f, loops: true)
            .Turn("box", (0, 0), (0.1f, 3), (0.25f, -3), (0.4f, 2), (0.55f, 0), (2.6f, 0))
            .Scale("box", (0, 1, 1), (0.12f, 1.03f, 0.97f), (0.3f, 0.98f, 1.03f), (0.55f, 1, 1), (2.6f, 1, 1)))
        .To("waits").IfNot("isActive").Blend(0.2f).To("waits").IfNot("isNext").Blend(0.2f);

    /// <summary>The closed boxes, by <see cref="BoxType"/>.</summary>
    public static List<Sprite> Looks => PicturesOf("box-");

    public static Template Item { get; } = new("item box", static () =>
    {
        SceneObject box = new("item box");
        List<Sprite> locks = PicturesOf("lock-");
        Fill(box, new ItemBox
        {
            boxTypeLockSprites = locks,
            boxTypeStarPositions = [.. Looks.Zip(locks, static (look, @lock) => LockPlace(look, @lock))],
        });
        return box;
    });

    public static Template Sticker { get; } = new("sticker box", static () =>
    {
        SceneObject box = new("sticker box");
        SceneObject picture = new("box", box);
        BoxCollider collider = box.Add(new BoxCollider
        {
            Centre = new Vector3(0, 0.62f, 0),
            Size = new Vector3(1.7f, 1.24f, 0.6f),
            IsTrigger = true,
        });
        box.Add(new DepthScaler { Enabled = false, scaleMultiplier = 0.8f });
        box.Add(new Landing { Area = new Rect(-0.95f, 0, 1.9f, 1.4f) });
        box.Add(new StickerBox
        {
            rb = box.Add(new Body { IsKinematic = true, UsesGravity = false }),
            collider = collider,
            spriteRenderer = picture.Add(new SpriteRenderer { Sprite = Resources.Sprite(Pictures + "box-sticker") }),
            landingSound = Sounds.Effect("box_land"),
        });
        return box;
    });

    /// <summary>The closed box of one kind in the paper of its room.</summary>
    public static Sprite Look(string kind, string? paper) => Resources.Sprite($"{Pictures}box-{kind}{(paper is null ? "" : "." + paper)}")!;

    /// <summary>As pictures, skins and animations call it.</summary>
    public static string NameOf(BoxType type) => type switch { BoxType.Tall => "tall", BoxType.Wide => "wide", _ => "square" };

    /// <summary>The box that stands in the place of an item. Its origin is its upper edge, so that lies higher than the item's.</summary>
    public static ItemBoxData Over(BoxType type, float scale, string? paper = null) =>
        new(type, new Vector3(scale, scale, 1), new Vector3(0, Looks[(int)type].Rect.Max.Y * scale, 0), paper);

    /// <summary>A box with a creature's egg that stands on the floor.</summary>
    public static EggBox PlaceEgg(string animalKey, float x, float z, string? paper)
    {
        const float Size = 0.85f;
        Sprite look = Look("egg", paper), closed = Resources.Sprite(Pictures + "lock-egg")!;
        SceneObject box = new(animalKey + " egg box");
        box.Transform.Position = new Vector3(x, Floor.HeightAt(z) + (look.Rect.Max.Y * Size), z);
        box.Transform.LocalScale = new Vector3(Size, Size, 1);
        EggBox egg = Fill(box, new EggBox { animalID = new AnimalItem(animalKey), Paper = paper });
        egg.spriteRenderer!.Sprite = look;
        egg.lockGraphic!.Sprite = closed;
        egg.starPosition!.LocalPosition = LockPlace(look, closed);
        box.Add(new Landing { Area = look.Rect with { Y = -look.Rect.Height } });
        return egg;
    }

    static List<Sprite> PicturesOf(string part) =>
        [.. Enum.GetValues<BoxType>().Select(type => Resources.Sprite(Pictures + part + NameOf(type))!)];

    static Vector3 LockPlace(Sprite look, Sprite closed) => (closed.Rect.Centre - new Vector2(0, look.Rect.Max.Y)).At(-0.02f);

    static T Fill<T>(SceneObject box, T item) where T : HatchableBox
    {
        // The lock is drawn in its place on the box.
        SceneObject picture = new("box", box), closed = new("lock", picture);
        closed.Transform.LocalPosition = new Vector3(0, 0, -0.01f);
        box.Add(new BoxCollider { IsTrigger = true });
        item.spriteRenderer = picture.Add<SpriteRenderer>();
        item.lockGraphic = closed.Add<SpriteRenderer>();
        item.starPosition = new SceneObject("star", box).Transform;
        item.animator = box.Add(new Animator(waiting));
        item.boxUnlockedSound = Sounds.Effect("lock_open");
        item.starGoesIntoLockSound = Sounds.Effect("star_land");
        item.refuseSound = Sounds.Effect("ui_refuse");
        return box.Add(item);
    }
}
