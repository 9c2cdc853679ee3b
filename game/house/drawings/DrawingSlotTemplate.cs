namespace Mollips;

/// <summary>Hangs the frames for drawings on the walls of the house.</summary>
static class DrawingSlotTemplate
{
    const float Wall = 4.85f;

    public static void BuildAll() => new SceneObject("drawings").Add(new HouseDrawingsController
    {
        drawingSlots = [.. HousePlan.Frames.Select(static (frame, index) => new DrawingSlotListItem(index, Build(frame.Template, frame.X, frame.Y)))],
        HangUpDrawingParticle = Effects.Success,
        drawingHangSound = Sounds.Effect("drawing_hang"),
    });

    static DrawingSlot Build(TemplateType template, float x, float y)
    {
        SceneObject frame = new(template + " frame");
        frame.Transform.Position = new Vector3(x, y, Wall);
        frame.Add(new BoxCollider { IsTrigger = true });
        return frame.Add(new DrawingSlot
        {
            defaultTemplate = template,
            UnlockRoom = Array.Find(HousePlan.Rooms, room => x >= room.Left && x < room.Right).Key,
            spriteRend = frame.Add<SpriteRenderer>(),
            defaultSprite = Resources.Sprite("house/furniture/wall-frames/frame-" + template.ToString().ToLowerInvariant()),
            clickSound = Sounds.Effect("ui_button"),
        });
    }
}
