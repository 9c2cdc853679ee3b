using Quillotar;
using Quillotar.DeepLinking;

namespace Mollips;

/// <summary>The very first scene: our emblem writes its name while the start screen loads.</summary>
static class IntroScene
{
    /// <summary>The next scene fades in below the emblem.</summary>
    const int AboveCovers = 101;

    public static void Build()
    {
        KitObjects.Build();
        new SceneObject("links").Add(new DeepLinkingManager { controllers = [new DeepLinkingController()] });
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(0, 0, -20);
        camera.Add(new Camera { Size = 4.5f });

        // The emblem, too, is as loud as the player likes the game.
        Sounds.AddManager();
        SoundSource ear = camera.Add(new SoundSource { Group = Sounds.EffectGroup });

        // The emblem is drawn at twice its size, since a window higher than wide sets both scales to 0.3.
        SceneObject all = new("emblem");
        SceneObject logo = new("logo", all);
        logo.Transform.Position = new Vector3(0, -0.3f, 0);
        logo.Transform.LocalScale = new Vector3(0.5f);
        SkeletonRenderer? emblem = Resources.Skeleton("emblem") is { } bones ? logo.Add(new SkeletonRenderer(bones, "emblem")) : null;
        emblem?.SortingLayer = SortingLayers.ForeGround;
        emblem?.SortingOrder = AboveCovers;
        emblem?.Skeleton.State.Set(0, "write01", loop: false);

        SceneObject canvas = new("canvas", all, rect: true);
        canvas.Add(new Canvas { SortingLayer = SortingLayers.ForeGround, SortingOrder = AboveCovers });
        SceneObject name = Controls.Element("name", canvas, Vector2.Zero);
        name.RectTransform.AnchoredPosition = new Vector2(0, -30);
        name.Transform.LocalScale = new Vector3(0.5f);
        SceneObject bar = Controls.Element("bar", name, Vector2.Zero);
        bar.RectTransform.AnchoredPosition = new Vector2(-654, -668);
        bar.Add<Stroke>();
        Image.Draw(bar, Resources.Sprite("intro/bar/track"));
        SceneObject fill = Image.Draw(bar, Resources.Sprite("intro/bar/fill")).Owner;
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)[logo, name]) part.Add(new OrientationFix { owl = part.Transform });

        all.Add<Farewell>();

        new SceneObject("loader").Add(new Loader
        {
            progressBarHolder = bar,
            progressBar = fill.Add<ProgressBar>(),
            audioPlayer = ear,
            intro = Resources.Clip("jingle_logo"),
            spine_animation = emblem,
        });

        // It stays silent, since the emblem brings its own sound.
        new SceneObject("sound").Add(new IntroSoundController { audioPlayer = ear });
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

    /// <summary>The emblem outlives its scene by a moment, to go softly.</summary>
    sealed class Farewell : Component
    {
        protected override void Wake()
        {
            Owner.KeepAcrossScenes();
            Scenes.Unloaded += Leave;
        }

        protected override void OnDestroyed() => Scenes.Unloaded -= Leave;

        void Leave(string scene)
        {
            foreach (SkeletonRenderer part in Owner.GetAllInChildren<SkeletonRenderer>()) Tween.Alpha(part, 0, 0.3f);
            foreach (Image part in Owner.GetAllInChildren<Image>()) Tween.Alpha(part, 0, 0.3f);
            Owner.Destroy(after: 0.3f);
        }
    }
}
