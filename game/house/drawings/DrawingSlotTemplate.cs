namespace Mollips;

/// <summary>Hangs the frames for drawings on the walls of the house.</summary>
static class DrawingSlotTemplate
{
    const float Wall = 4.85f;

    /// <summary>A drawing is as high as the empty frame that it takes the place of.</summary>
    const float DrawingScale = 0.66f;

    /// <summary>A saved drawing has a pixel for three of those on which it was painted.</summary>
    const float MountScale = DrawingScale / 3;

    /// <param name="picker">Opens for a frame that is tapped.</param>
    public static void BuildAll(DrawingsSelectionPopUp? picker) => new SceneObject("drawings").Add(new HouseDrawingsController
    {
        drawingSlots = [.. HousePlan.Frames.Select(static (frame, index) => new DrawingSlotListItem(index, Build(frame.Template, frame.X, frame.Y)))],
        drawingsSelectionPopUp = picker,
        HangUpDrawingParticle = Effects.HungUp,
        drawingHangSound = Sounds.Effect("drawing_hang"),
    });

    static DrawingSlot Build(TemplateType template, float x, float y)
    {
        string look = "house/furniture/wall-frames/frame-" + template.ToString().ToLowerInvariant();
        SceneObject frame = new(template + " frame"), back = new("back", frame, active: false);
        frame.Transform.Position = new Vector3(x, y, Wall);
        back.Transform.LocalPosition = new Vector3(0, 0, 0.001f);
        back.Add(new SpriteRenderer { Sprite = Resources.Sprite(look + ".back") });
        frame.Add(new BoxCollider { IsTrigger = true });
        return frame.Add(new DrawingSlot
        {
            defaultTemplate = template,
            UnlockRoom = new RoomUnlockReference(Array.Find(HousePlan.Rooms, room => x >= room.Left && x < room.Right).Key),
            spriteRend = frame.Add<SpriteRenderer>(),
            defaultSprite = Resources.Sprite(look),
            back = back,
            hintObject = BuildMount(frame, template),
            overrideScale = true,
            overrideScaleVector = new Vector3(DrawingScale, DrawingScale, 1),
            clickSound = Sounds.Effect("ui_button"),
        });
    }

    /// <summary>The book or the canvas on which it was painted. Pictures bring their own frame.</summary>
    static SceneObject BuildMount(SceneObject frame, TemplateType template)
    {
        const float Step = 0.001f;
        SceneObject mount = new("mount", frame, active: false);
        if (template == TemplateType.Book)
        {
            Add("book", Step);
            Add("fold", -Step);
        }
        else if (template == TemplateType.Canvas)
        {
            Add("canvas", Step);
        }

        return mount;

        void Add(string part, float depth)
        {
            SceneObject piece = new(part, mount);
            piece.Transform.LocalPosition = new Vector3(0, 0, depth);
            piece.Transform.LocalScale = new Vector3(MountScale);
            piece.Add(new SpriteRenderer { Sprite = Resources.Sprite("colouring/easel/" + part) });
        }
    }
}
