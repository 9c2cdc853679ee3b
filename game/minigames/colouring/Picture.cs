namespace Mollips.Drawing;

/// <summary>The picture that is being painted: a sheet that takes the paint, and the lines over it.</summary>
public sealed class Picture : Component
{
    public required Sheet sheet;

    /// <summary>In pixels, of which a unit has 100.</summary>
    public required Vector2 CanvasSize;

    /// <summary>From back to front, with the frame if it has one: all that is on the finished drawing.</summary>
    public required List<Renderer> layers;

    public static Picture Build(DrawingTemplate template)
    {
        SceneObject picture = new("picture");
        Sheet sheet = new((int)template.CanvasSize.X, (int)template.CanvasSize.Y, template.Areas);
        return picture.Add(new Picture
        {
            sheet = sheet,
            CanvasSize = template.CanvasSize,
            layers = [Layer(new Sprite("sheet", sheet.Texture), 0), Layer(template.pictureFrame, 1)],
        });

        SpriteRenderer Layer(Sprite? sprite, int index)
        {
            SceneObject layer = new(sprite?.Name ?? "missing", picture);
            layer.Transform.LocalPosition = new Vector3(0, 0, index * -0.1f);
            return layer.Add(new SpriteRenderer { Sprite = sprite });
        }
    }

    /// <summary>A place in the world as pixels of the sheet, from its lower left corner.</summary>
    public Vector2 OnSheet(Vector3 place) => ((place - Transform.Position).XY() * 100) + (CanvasSize / 2);

    protected override void OnDestroyed() => sheet.Texture.Destroy();
}
