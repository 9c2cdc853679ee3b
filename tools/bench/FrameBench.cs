using Engine;

namespace Bench;

/// <summary>A busy scene: 2,000 moving sprites, 30 skeletons of 25 parts and 100 interface elements.</summary>
static class FrameBench
{
    const int FrameCount = 300;

    /// <summary>By what is drawn, so that it holds for any scene.</summary>
    public static Measurement Time()
    {
        Fill();
        for (int i = 0; i < FrameCount; i++) World.Step(1f / 60, draw: true);
        Frames frame = Frames.Measure(FrameCount);
        double each = frame.Milliseconds * 4000 / DrawList.Main.Vertices.Length;
        return new Measurement($"{each:0.000} ms, {frame.Bytes} bytes", "0.4 ms, 0 bytes", each <= 0.4 && frame.Bytes == 0);
    }

    static void Fill()
    {
        World.Reset();
        World.Build(() =>
        {
            new SceneObject("camera").Add(new Camera { Size = 20 });
            Texture page = new(Texture.PageSize, Texture.PageSize) { Page = 0 };
            Sprite sprite = new("star", page, new Rect(-0.5f, -0.5f, 1, 1), new Rect(0, 0, 0.1f, 0.1f));
            for (int i = 0; i < 2000; i++)
            {
                Vector3 home = new((i % 50) - 25, (i / 50 * 0.5f) - 10, 10 + (i * 0.01f));
                SceneObject star = new("star");
                star.Add(new SpriteRenderer { Sprite = sprite });
                star.Add(new Mover { Home = home });
            }

            string[] moves = ["movement/bodyRightWalk01", "idle/bodyFrontIdle02", "movement/bodyLeftRun01"];
            for (int i = 0; i < 30; i++)
            {
                SceneObject cat = new("cat");
                cat.Transform.Position = new Vector3((i % 10 * 4) - 20, (i / 10 * 8) - 10, 5);
                cat.Transform.LocalScale = new Vector3(0.147f);
                cat.Add(new SkeletonRenderer("creature", "animals/cat")).Skeleton.State.Set(0, moves[i % moves.Length], loop: true);
            }

            SceneObject canvas = new("canvas", rect: true);
            canvas.Add(new Canvas());
            for (int i = 0; i < 100; i++)
            {
                SceneObject element = new("element", canvas, rect: true);
                element.RectTransform.AnchoredPosition = new Vector2((i % 10 * 100) - 450, (i / 10 * 80) - 360);
                if (i % 2 == 0) element.Add(new Image { Sprite = sprite });
                else element.Add(new Text { Value = "12" });
            }
        });
    }
}
