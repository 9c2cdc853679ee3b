using Engine;

namespace Mollips.Showroom;

/// <summary>All movements of one kind, each as a row of moments, to see arcs and timing at a glance.</summary>
static class StripShowroom
{
    const int Moments = 10;
    const float Width = 2, Height = 2.5f;

    /// <summary>The first parts of the names of the creatures' animations.</summary>
    public static readonly string[] Kinds =
        ["bath", "egg", "emotions", "food", "idle", "interactions", "jump", "movement", "needs", "reactions", "sleep", "storytime"];

    static readonly string[] skins = ["animals/cat", "birds/owl", "animals/bunny", "animals/dragon", "animals/cat baby", "birds/owl baby"];

    public static void Build(string kind)
    {
        SkeletonData data = Resources.Skeleton(kind == "egg" ? "egg" : "creature")!;
        SkeletonAnimation[] shown = [.. data.Animations.Where(a => a.Name.StartsWith(kind + "/", StringComparison.Ordinal)).OrderBy(a => a.Name)];
        float size = MathF.Max(shown.Length * Height, Moments * Width * Screen.Height / Screen.Width) / 2;
        Stage.Camera(Moments * Width / 2, shown.Length * Height / -2, size);
        for (int row = 0; row < shown.Length; row++)
        {
            SkeletonAnimation animation = shown[row];
            for (int i = 0; i < Moments; i++)
            {
                float time = animation.Duration * i / (animation.Loops ? Moments : Moments - 1);
                SceneObject figure = new(animation.Name);
                figure.Transform.Position = new Vector3((i + 0.5f) * Width, (row * -Height) - Height + 0.25f, 0);
                figure.Transform.LocalScale = new Vector3(0.12f);
                Skeleton skeleton = figure.Add(new SkeletonRenderer(data, kind == "egg" ? "eggs/cat egg" : skins[row % skins.Length])).Skeleton;
                skeleton.Apply(animation, time);
                skeleton.Turn = Math.Max(0, animation.Turn);
                SceneObject shadow = new("shadow", figure);
                shadow.Transform.LocalPosition = new Vector3(0, 0, 0.1f);
                shadow.Transform.LocalScale = new Vector3(1 / Size.Adult);
                shadow.Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow") });
            }

            SceneObject title = new("title");
            title.Transform.Position = new Vector3(0.1f, (row * -Height) - 0.15f, -1);
            title.Add(new TextRenderer { Value = animation.Name, Size = 24, Colour = Controls.Ink, Alignment = new Vector2(0, 0.5f) });
        }
    }
}
