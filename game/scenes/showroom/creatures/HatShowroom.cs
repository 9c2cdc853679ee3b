using Mollips.HatDecoration;

namespace Mollips.Showroom;

/// <summary>Every hat on every head, from one side.</summary>
static class HatShowroom
{
    const float Width = 2.3f, Height = 2.9f;

    public static readonly string[] Sides = ["front", "right", "left", "back"];

    public static void Build(string side)
    {
        SkeletonData data = Resources.Skeleton("creature")!;
        string[] skins = [.. data.Skins.Select(static skin => skin.Name)
            .Where(static name => (name.StartsWith("animals/") || name.StartsWith("birds/")) && !name.EndsWith(" baby")).Order()];
        IReadOnlyList<HatInfo> hats = HatBox.Hats;
        Stage.Camera(hats.Count * Width / 2, skins.Length * Height / -2, skins.Length * Height / 2);
        for (int column = 0; column < hats.Count; column++)
        {
            CraftedHat hat = Make(hats[column]);
            for (int row = 0; row < skins.Length; row++)
            {
                SceneObject figure = new(skins[row]);
                figure.Transform.Position = new Vector3((column + 0.5f) * Width, (row * -Height) - Height + 0.1f, 0);
                figure.Transform.LocalScale = new Vector3(CreatureParts.AdultSize);
                SkeletonRenderer body = figure.Add(new SkeletonRenderer(data, skins[row]));
                body.Skeleton.Turn = Array.FindIndex(data.Turns, turn => turn.Name == side);
                GrownTemplates.AddHat(figure, body).hatItem = hat;
            }
        }
    }

    /// <summary>Without stickers.</summary>
    public static CraftedHat Make(HatInfo hat) => new() { hatOffset = hat.offset, itemTexture = TakePicture(hat).Show() };

    /// <summary>As the hat maker's room saves it.</summary>
    static Bitmap TakePicture(HatInfo hat)
    {
        const float Margin = 1.2f, SavedHeight = 256;
        SceneObject model = new(hat.drawing);
        SpriteRenderer picture = model.Add(new SpriteRenderer { Sprite = hat.sprite });
        Vector2 size = (hat.sprite?.Size ?? Vector2.One) * Margin;
        Bitmap photo = Photo.Take(
            Rect.Between(size / -2, size / 2), (int)(size.X / size.Y * SavedHeight), (int)SavedHeight, [picture]).GetAwaiter().GetResult();
        model.Destroy();
        return photo;
    }
}
