namespace Mollips.ConstructorMinigame;

/// <summary>Builds what lies over the site: buttons and strip, the map of levels, and the window of a won one.</summary>
static class SiteScreenTemplate
{
    static readonly Vector2 upperLeft = new(0, 1);

    /// <summary>Levels that an ad opens, at any time.</summary>
    static readonly string[] special = ["crown", "rocket", "carousel", "dragon"];

    static readonly Template picture = new("block", static () =>
    {
        SceneObject block = new("block", rect: true);
        block.Add(new BlockUI { renderer = block.Add(new Image { TakesPointer = false }) });
        return block;
    });

    public static SceneObject AddTools(SceneObject screen, Action drive, out ConstructorInventory inventory)
    {
        SceneObject tools = Controls.Element("tools", screen, Vector2.Zero);
        AddHome(tools);
        Controls.RoundButton(tools, "constructor/button-bulldozer", drive).At(80, -200, corner: upperLeft);
        Artwork? parts = Resources.Drawing("constructor/strip");
        SceneObject strip = Controls.Element("strip", tools, Vector2.Zero).At(-122, -384, corner: Vector2.One);
        Image.Draw(strip, parts?.Sprite("strip"));
        SceneObject blocks = Controls.Element("blocks", strip, new Vector2(190, 560)).At(0, 9, scale: 1.22f);
        blocks.Add(new Image { Colour = Colour.Clear });
        ConstructorInventory made = inventory = blocks.Add(new ConstructorInventory
        {
            inventoryHeight = 541,
            InventoryItemAmount = 3,
            inventoryBlockTemplate = picture,
            rotateButtonSFX = Sounds.Effect("ui_rotate"),
        });
        Put(Controls.RoundButton(strip, "constructor/button-turn", made.RotateInventoryBlocks), parts, "turn", 1.16f);
        return tools;
    }

    public static SceneObject AddMap(SceneObject screen, List<LevelData> levels)
    {
        SceneObject map = Controls.Element("map", screen, Vector2.Zero);
        map.RectTransform.Stretch();
        AddFloor(map);
        SceneObject carpet = Controls.Element("carpet", map, Vector2.Zero);
        SceneObject corner = Controls.Element("corner", carpet, Vector2.Zero).At(0, 0, corner: upperLeft);
        Image light = Image.Draw(corner, Resources.Sprite("constructor/button-level/light"));
        light.TakesPointer = false;
        Artwork? parts = Resources.Drawing(Carpet.Wide);
        List<MapLevel> buttons = [];
        foreach (LevelData level in levels)
        {
            if (parts?.FindMark(Carpet.PlaceOf(level)) is not null) buttons.Add(AddLevel(corner, level));
            else Log.Warning($"The map has no place for level {level.id}, \"{level.name}\".");
        }

        carpet.Add(new Carpet { corner = corner, levels = [.. buttons] });
        map.Add(new LevelMapManager { levels = buttons });
        AddFriend(Controls.Element("front", carpet, Vector2.Zero).At(0, 0, corner: upperLeft), light.Transform);
        AddHome(carpet);
        return map;
    }

    public static ConstructorWinUI AddWinWindow(SceneObject screen, Effect celebration)
    {
        Vector2 size = new(368, 600);
        ResultTemplate result = new(Controls.Element("win", screen, Vector2.Zero), size);
        SceneObject sheet = result.Sheet;
        Artwork? parts = Resources.Drawing("constructor/win");
        Image.Draw(sheet, parts?.Sprite("view")).Transform.SiblingIndex = 2;
        SceneObject creature = Controls.Element("creature", sheet, Vector2.Zero);
        Put(creature.RectTransform, parts, "creature", 1.06f);
        Image.Draw(creature, Resources.Sprite("creatures/shadow/shadow"));
        SkeletonGraphic figure = Controls.Element("figure", creature, Vector2.Zero).Add(new SkeletonGraphic("creature", "animals/cat"));
        figure.Skeleton.State.Set(0, "reactions/bodyFrontWin04", loop: true);
        Put(result.Counter.RectTransform, parts, "amount", 1);
        ConstructorWinUI window = sheet.Add(new ConstructorWinUI
        {
            finalRewardImage = result.Icon,
            collectedBoltsText = result.Amount,
            figures = [figure],
            startParticleSounds = Sounds.AllTakes("game_ready"),
            celebration = celebration,
        });
        Put(Controls.RoundButton(sheet, "ui/button-home", window.OnPressReturnToHome), parts, "home", 1.1f);
        Button next = Controls.RoundButton(sheet, "ui/button-next", window.OnPressNextLevel);
        Put(next, parts, "next", 1.36f);
        Controls.Call(next);
        return window;
    }

    static void AddHome(SceneObject parent) =>
        Controls.RoundButton(parent, "ui/button-home", static () => GameManager.Instance?.ExitMiniGame()).At(80, -78, corner: upperLeft);

    /// <summary>The kitchen's, on which the carpet lies.</summary>
    static void AddFloor(SceneObject map)
    {
        const float Width = 40, Height = 40;
        Sprite? tile = Resources.Sprite("house/rooms/kitchen/floor");
        Image floor = Controls.Element("floor", map, new Vector2(Width, Height) * 100).Add(new Image());
        if (tile is null) return;
        Vector2 repeats = new(Width / tile.Size.X, Height / tile.Size.Y);
        floor.Sprite = new Sprite("floor", tile.Texture, new Rect(0, 0, Width, Height), new Rect(0, 0, repeats.X, repeats.Y));
    }

    /// <summary>The one that has come along shows where the road goes on.</summary>
    static void AddFriend(SceneObject carpet, Transform light)
    {
        const float Size = 0.5f;
        SceneObject friend = Controls.Element("friend", carpet, Vector2.Zero);
        friend.Transform.LocalScale = new Vector3(Size);
        Image.Draw(friend, Resources.Sprite("creatures/shadow/shadow")).TakesPointer = false;
        SceneObject body = Controls.Element("body", friend, Vector2.Zero);
        friend.Add(new MapFriend
        {
            light = light,
            figure = body.Add(new SkeletonGraphic("creature", "animals/cat") { TakesPointer = false }),
        });
    }

    static MapLevel AddLevel(SceneObject carpet, LevelData level)
    {
        const float ToyWidth = 164, ToyHeight = 146, Foot = -50;
        SceneObject holder = Controls.Element(level.name, carpet, new Vector2(130));
        Image face = Image.Draw(holder, Resources.Sprite("constructor/button-level/button"));
        Image toy = Image.Draw(holder, level.finalTargetGraphic), star = Image.Draw(holder, Resources.Sprite("ui/currencies/star"));
        Vector2 drawn = toy.PreferredSize;
        if (drawn.Y > 0) toy.RectTransform.Size = drawn * MathF.Min(ToyWidth / drawn.X, ToyHeight / drawn.Y);
        toy.RectTransform.Pivot = new Vector2(0.5f, 0);
        toy.At(0, Foot);
        Image plan = Controls.Element("plan", face.Owner, new Vector2(74, 66))
            .Add(new Image { Sprite = level.finalTargetGraphic, KeepsAspect = true, TakesPointer = false });
        star.At(62, -44, scale: 0.42f);
        Image sign = Image.Draw(holder, Resources.Sprite("ui/button-advert/portrait")).At(56, 2, scale: 0.6f);
        return holder.Add(new MapLevel
        {
            IsSpecial = special.Contains(level.name),
            adLockImage = sign,
            levelIndex = level.id,
            levelData = level,
            buttonImage = face,
            plan = plan,
            completedImages = [toy, star],
            openFace = face.Sprite,
            lockedFace = Resources.Sprite("constructor/button-level/button.locked"),
            clickSound = Sounds.Effect("ui_button"),
            refuseSound = Sounds.Effect("ui_refuse"),
        });
    }

    static void Put(Component element, Artwork? parts, string mark, float scale)
    {
        Vector2 place = (parts?.Mark(mark) ?? default) * 100;
        element.At(place.X, place.Y, scale);
    }
}
