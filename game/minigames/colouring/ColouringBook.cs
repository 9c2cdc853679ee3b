namespace Mollips.Drawing;

/// <summary>All that there is to colour and to colour it with.</summary>
public static class ColouringBook
{
    static readonly Vector2 square = new(768, 768), wide = new(960, 768);

    /// <summary>Drawings that are saved name their picture by its place here: new ones come last.</summary>
    public static readonly DrawingTemplate[] templates =
    [
        Picture("cat-cup"), Picture("moon-owl"), Picture("carrot-rocket"), Picture("bear-honey"), Picture("strawberry-car"),
        Picture("duck-bath"), Picture("snowman-fridge"), Picture("snail-house"), Picture("fox-flower"),
        Picture("dragon-bubbles", adLocked: true),
        Book("bed-ship"), Book("tea-train"), Book("cat-whale"), Book("apple-socks"),
        Canvas("rainbow-slide"), Canvas("owl-balloon"), Canvas("cactus-balloon"), Canvas("fish-snorkel"),
    ];

    public static PaletteAsset Colours { get; } = new()
    {
        type = PaletteType.Color,
        colors =
        [
            Group("#FB8684 #FFB163 #FFD266 #7CCB8E #6CCBC0 #8FB8F4 #B79CF0 #F9B9C9"),
            Group("#F0525E #FF8F3C #FFE45C #6CCB52 #2DB6C4 #4C82EA #8C5BD9 #E8609F"),
            Group("#FFF1DF #F9D2AC #F5B08E #D79A63 #A5694A #6F443C #AFBCDA #5B3768"),
        ],
    };

    public static PaletteAsset Patterns { get; } = new()
    {
        type = PaletteType.Effect,
        effects = [Patterned("stars hearts stripes checks waves rainbow fur"), Patterned("glitter", adLocked: true)],
    };

    /// <summary>A picture begins with one of the first two.</summary>
    public static PaletteAsset Frames { get; } = new()
    {
        type = PaletteType.Frame,
        frames =
        [
            .. "hearts pencils rainbow flowers cat stars bows biscuit".Split(' ').Select(
                static name => new Frame(Resources.Sprite($"colouring/frames/{name}/frame"), adLocked: name == "cat")),
        ],
    };

    static DrawingTemplate Picture(string name, bool adLocked = false) =>
        new("colouring/picture/" + name, square, TemplateType.Picture, needsFrame: true, adLocked);

    static DrawingTemplate Book(string name) => new("colouring/book/" + name, wide, TemplateType.Book);

    static DrawingTemplate Canvas(string name) => new("colouring/canvas/" + name, square, TemplateType.Canvas);

    static ColorsGroup Group(string colours) => new([.. colours.Split(' ').Select(Colour.Parse)]);

    static EffectsGroup Patterned(string names, bool adLocked = false) =>
        new([.. names.Split(' ').Select(static name => Resources.Sprite("colouring/patterns/" + name))], adLocked);
}
