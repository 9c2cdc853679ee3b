using Engine;
using Quillotar;

namespace Mollips;

/// <summary>The very first scene: our emblem writes its name while the start screen loads.</summary>
static class IntroScene
{
    public static void Build()
    {
        KitObjects.Build();
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(0, 0, -20);
        camera.Add(new Camera { Size = 4.5f });
        SoundSource ear = camera.Add<SoundSource>();

        SceneObject logo = new("logo");
        logo.Transform.Position = new Vector3(0, -0.3f, 0);
        logo.Transform.LocalScale = new Vector3(0.5f);
        SkeletonRenderer? emblem = Resources.Skeleton("emblem") is { } bones ? logo.Add(new SkeletonRenderer(bones, "emblem")) : null;
        emblem?.Skeleton.State.Set(0, "write01", loop: false);
        new SceneObject("orientation").Add(new OrientationFix { owl = logo.Transform });

        SceneObject canvas = Controls.Canvas("canvas");
        SceneObject holder = Controls.Element("bar", canvas, Vector2.Zero);
        holder.RectTransform.AnchoredPosition = new Vector2(-327, -364);
        holder.Add<Stroke>();
        Image.Draw(holder, Resources.Sprite("intro/bar/track"));
        SceneObject fill = Image.Draw(holder, Resources.Sprite("intro/bar/fill")).Owner;

        new SceneObject("loader").Add(new Loader
        {
            progressBarHolder = holder,
            progressBar = fill.Add<ProgressBar>(),
            audioPlayer = ear,
            intro = Resources.Clip("jingle_logo"),
            spine_animation = emblem,
        });
        new SceneObject("marker").Add<IntroSceneController>();
    }

    /// <summary>Underlines the name: it grows from its left end as soon as it shows.</summary>
    sealed class Stroke : Component
    {
        protected override void OnEnabled()
        {
            Transform.LocalScale = new Vector3(0, 1, 1);
            Tween.Scale(Transform, 1, 0.35f).Ease(Ease.CubicOut);
        }
    }
}
