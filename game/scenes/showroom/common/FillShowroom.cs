using Mollips.Drawing;

namespace Mollips.Showroom;

/// <summary>Three pictures that a tap fills with colour: whatever looks alike, all up to the lines, and all that is bright.</summary>
static class FillShowroom
{
    /// <summary>Pixels of a picture for a unit of its drawing.</summary>
    const float Scale = 58;

    static readonly Colour line = Colour.Parse("#5A2F4C");

    static readonly Action<Bitmap, int, int, Colour>[] ways =
    [
        TextureExtension.FloodFillArea,
        static (picture, x, y, colour) => TextureExtension.FloodFillBorder(picture, x, y, colour, line),
        static (picture, x, y, colour) => TextureExtension.FloodFillBorderGrayScale(picture, x, y, colour, 0.7f, out _),
    ];

    public static void Build()
    {
        Camera camera = Stage.Camera();
        SceneObject ground = new("ground");
        ground.Transform.Position = new Vector3(0, 0, 1);
        Sprite square = new("ground", Sprite.Plain.Texture, new Rect(-0.5f, -0.5f, 1, 1), new Rect(0, 0, 1, 1));
        ground.Add(new SpriteRenderer { Sprite = square, Colour = Colour.Parse("#C9B2F8") });
        ground.Add(new BackgroundResize { tex = square.Texture, gameCam = camera });
        new SceneObject("sounds").Add<AudioController>();
        new SceneObject("names of sounds").Add<SoundNames>();
        for (int i = 0; i < ways.Length; i++)
        {
            if (ColouringBook.templates[i].pictureFrame is not { } lines || Bitmap.Of(lines) is not { } drawing) continue;
            Vector2 size = lines.Size * Scale;
            SceneObject owner = new(lines.Name);
            owner.Transform.Position = new Vector3((i - 1) * 5.1f, 0, 0);
            owner.Add(new Filled { Picture = OnPaper(TextureExtension.ScaleTexture(drawing, (int)size.X, (int)size.Y)), Fill = ways[i] });
        }
    }

    static Bitmap OnPaper(Bitmap lines)
    {
        const int Margin = 24;
        Bitmap paper = new(lines.Width + (2 * Margin), lines.Height + (2 * Margin));
        paper.Pixels.Fill(uint.MaxValue);
        for (int y = 0; y < lines.Height; y++)
        {
            for (int x = 0; x < lines.Width; x++)
            {
                paper[x + Margin, y + Margin] = Colour.Mix(Colour.White, lines[x, y] with { A = 1 }, lines[x, y].A);
            }
        }

        return paper;
    }

    /// <summary>A tap gives the area under it the next colour.</summary>
    sealed class Filled : Component
    {
        static readonly Colour[] colours = ColouringBook.Colours.colors[0].colors;

        Texture? texture;
        int next;

        public required Bitmap Picture { get; init; }

        public required Action<Bitmap, int, int, Colour> Fill { get; init; }

        protected override void Start() => Owner.Add(new SpriteRenderer { Sprite = new Sprite(Name, texture = Picture.Show()) });

        protected override void Update()
        {
            if (!Input.Pointer.IsPressed) return;
            Vector3 place = Camera.Main!.FromScreen(new Vector3(Input.Pointer.Position, 0)) - Transform.Position;
            int x = (int)MathF.Floor((place.X * 100) + (Picture.Width / 2f)), y = (int)MathF.Floor((place.Y * 100) + (Picture.Height / 2f));
            if (x < 0 || y < 0 || x >= Picture.Width || y >= Picture.Height) return;
            Fill(Picture, x, y, colours[next++ % colours.Length]);
            Picture.Show(texture);
            AudioController.PlayOneShotFromObject(Owner, SoundNames.Fill);
        }

        protected override void OnDestroyed() => texture?.Destroy();
    }

    sealed class SoundNames : Component
    {
        public const string Fill = "fill";

        readonly AudioReferences names = new() { audioDictionary = [new(Fill, Resources.Clip("brush_paint")!)] };

        protected override void Wake() => names.Enable();

        protected override void OnDestroyed() => names.DestroyNow();
    }
}
