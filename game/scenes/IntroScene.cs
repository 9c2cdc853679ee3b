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

        // The emblem is drawn at twice its size, since a window higher than wide sets both scales to 0.3.
        SceneObject logo = new("logo");
        logo.Transform.Position = new Vector3(0, -0.3f, 0);
        logo.Transform.LocalScale = new Vector3(0.5f);
        SkeletonRenderer? emblem = Resources.Skeleton("emblem") is { } bones ? logo.Add(new SkeletonRenderer(bones, "emblem")) : null;
        emblem?.Skeleton.State.Set(0, "write01", loop: false);

        SceneObject canvas = new("canvas", rect: true);
        canvas.Add(new Canvas { SortingLayer = SortingLayers.ForeGround });
        SceneObject name = Controls.Element("name", canvas, Vector2.Zero);
        name.RectTransform.AnchoredPosition = new Vector2(0, -30);
        name.Transform.LocalScale = new Vector3(0.5f);
        SceneObject bar = Controls.Element("bar", name, Vector2.Zero);
        bar.RectTransform.AnchoredPosition = new Vector2(-654, -668);
        bar.Add<Stroke>();
        Image.Draw(bar, Resources.Sprite("intro/bar/track"));
        SceneObject fill = Image.Draw(bar, Resources.Sprite("intro/bar/fill")).Owner;
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)[logo, name]) part.Add(new OrientationFix { owl = part.Transform });

        new SceneObject("loader").Add(new Loader
        {
            progressBarHolder = bar,
            progressBar = fill.Add<ProgressBar>(),
            audioPlayer = ear,
            intro = Resources.Clip("jingle_logo"),
            spine_animation = emblem,
        });
        new SceneObject("sound").Add(new IntroSoundController { audioPlayer = ear }); // silent: the emblem brings its own
        new SceneObject("marker").Add<IntroSceneController>();
    }

    /// <summary>Underlines the name: it grows from its left end as soon as it shows.</summary>
    sealed class Stroke : Component
    {
        protected override void OnEnabled()
        {
            Transform.LocalScale = new Vector3(0, 2, 1);
            Tween.Scale(Transform, 2, 0.35f).Ease(Ease.CubicOut);
        }
    }
}
