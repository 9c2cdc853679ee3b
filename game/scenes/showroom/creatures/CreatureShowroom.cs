namespace Mollips.Showroom;

/// <summary>Every creature, young and grown: its egg, itself from all sides, all its faces and its portrait.</summary>
static class CreatureShowroom
{
    const float Width = 2.7f, Height = 3.1f;

    static readonly string[] faces =
        ["facePositive01", "facePositive03", "faceSing01", "faceSurprised01", "faceSad01", "faceNegative01", "faceCross01", "faceSleepy01"];

    public static void Build()
    {
        SkeletonData data = Resources.Skeleton("creature")!, eggs = Resources.Skeleton("egg")!;
        string[] skins =
            [.. data.Skins.Select(skin => skin.Name).Where(name => name.StartsWith("animals/") || name.StartsWith("birds/")).Order()];
        int columns = data.Turns.Length + faces.Length + 2;
        float size = MathF.Max(skins.Length * Height, columns * Width * Screen.Height / Screen.Width) / 2;
        Stage.Camera(columns * Width / 2, skins.Length * Height / -2, size);
        for (int row = 0; row < skins.Length; row++)
        {
            string skin = skins[row], key = skin.Split('/', ' ')[1], folder = skin.StartsWith("birds/") ? "creatures/birds" : "creatures";
            Show(0, row, eggs, $"eggs/{key} egg");
            for (int turn = 0; turn < data.Turns.Length; turn++) Show(1 + turn, row, data, skin).Turn = turn;
            for (int face = 0; face < faces.Length; face++)
            {
                SkeletonAnimation animation = data.FindAnimation("emotions/" + faces[face])!;
                Show(1 + data.Turns.Length + face, row, data, skin).Apply(animation, 0.5f);
            }

            string stage = skin.EndsWith(" baby") ? "kid" : "adult";
            Place(columns - 1, row, 0.7f).Add(new SpriteRenderer { Sprite = Resources.Sprite($"{folder}/{key}-{stage}/portrait") });
        }
    }

    static Skeleton Show(int column, int row, SkeletonData data, string skin)
    {
        SceneObject figure = Place(column, row, CreatureParts.AdultSize);
        Figure.AddShadow(figure);
        return figure.Add(new SkeletonRenderer(data, skin)).Skeleton;
    }

    static SceneObject Place(int column, int row, float scale)
    {
        SceneObject place = new("place");
        place.Transform.Position = new Vector3((column + 0.5f) * Width, (row * -Height) - Height + 0.2f, 0);
        place.Transform.LocalScale = new Vector3(scale);
        return place;
    }
}
