namespace Mollips.Showroom;

/// <summary>All movements of one kind, each as a row of moments, to see arcs and timing at a glance.</summary>
static class StripShowroom
{
    const int Moments = 10;
    const float Width = 2, Height = 2.5f;

    /// <summary>The first parts of the names of the creatures' animations.</summary>
    public static readonly string[] Kinds =
        ["bath", "egg", "emotions", "food", "idle", "interactions", "jump", "movement", "needs", "reactions", "sleep", "storytime"];

    static readonly string[] grown = ["animals/cat", "birds/owl", "animals/bunny", "animals/dragon"];
    static readonly string[] little = ["animals/cat baby", "birds/owl baby"];

    /// <summary>In the names of what only little ones do: their arms are short, and their heads large.</summary>
    static readonly string[] littleOnes = ["Hatching", "Hungry", "Baby", "FrontAdultPlay", "FrontSleep", "BackSwing"];

    /// <summary>Skeletons of furniture and boxes.</summary>
    public static readonly string[] Things =
    [
        "baby-food-machine", "baby-gym", "bed", "boxes", "bubble-machine", "fridge", "house-window", "lamp", "massage-chair",
        "story-box", "washing-machine",
    ];

    public static void Build(string kind)
    {
        SkeletonData data = Resources.Skeleton(kind == "egg" ? "egg" : "creature")!;
        SkeletonAnimation[] shown =
            [.. data.Animations.Where(a => a.Name.StartsWith(kind + "/", StringComparison.Ordinal)).OrderBy(a => a.Name)];
        Show(shown, Height, (moment, row) =>
        {
            moment.Transform.LocalScale = new Vector3(0.12f);
            Figure.AddShadow(moment);
            string[] skins = Array.Exists(littleOnes, shown[row].Name.Contains) ? little : grown;
            SkeletonRenderer figure = new(data, kind == "egg" ? "eggs/cat egg" : skins[row % skins.Length]);

            // Foam shows only on those who wear it.
            if (kind == "bath") new SkinController<SkeletonRenderer>(figure).AddActiveSkin(kind);
            return figure;
        });
    }

    /// <summary>
    /// Everything that a thing can do. What comes in several shapes has a skin for each, named in front of the animation.
    /// </summary>
    public static void BuildThing(string name)
    {
        const float Room = 1.25f;
        SkeletonData data = Resources.Skeleton(name)!;
        Rect outline = new Skeleton(data, data.Skins[0].Name).Outline(Matrix3x2.CreateScale(data.Scale));
        float scale = Width / (outline.Width * Room);
        Show(data.Animations, (outline.Height * scale * Room) + 0.35f, (moment, row) =>
        {
            moment.Transform.LocalScale = new Vector3(scale);
            moment.Transform.Position -= new Vector3(outline.Centre.X * scale, 0, 0);
            string shape = data.Animations[row].Name.Split('/')[0];
            return new SkeletonRenderer(data, (data.FindSkin(shape) ?? data.Skins[^1]).Name);
        });
    }

    static void Show(SkeletonAnimation[] shown, float height, Func<SceneObject, int, SkeletonRenderer> dress)
    {
        float size = MathF.Max(shown.Length * height, Moments * Width * Screen.Height / Screen.Width) / 2;
        Stage.Camera(Moments * Width / 2, shown.Length * height / -2, size);
        for (int row = 0; row < shown.Length; row++)
        {
            SkeletonAnimation animation = shown[row];
            for (int i = 0; i < Moments; i++)
            {
                float time = animation.Duration * i / (animation.Loops ? Moments : Moments - 1);
                SceneObject figure = new(animation.Name);
                figure.Transform.Position = new Vector3((i + 0.5f) * Width, (row * -height) - height + 0.25f, 0);
                Skeleton skeleton = figure.Add(dress(figure, row)).Skeleton;
                skeleton.Apply(animation, time);
                skeleton.Turn = Math.Max(0, animation.Turn);
            }

            SceneObject title = new("title");
            title.Transform.Position = new Vector3(0.1f, (row * -height) - 0.15f, -1);
            title.Add(new TextRenderer { Value = animation.Name, Size = 24, Colour = Controls.Ink, Alignment = new Vector2(0, 0.5f) });
        }
    }
}
