using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>A busy scene: 2,000 moving sprites, 30 skeletons of 25 parts and 100 interface elements.</summary>
static class FrameBench
{
    const int Frames = 300;

    public static Measurement Memory()
    {
        Fill();
        for (int i = 0; i < Frames; i++) World.Step(1f / 60, draw: true);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) World.Step(1f / 60, draw: true);
        double each = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
        return new Measurement($"{each:0.#} bytes a frame", "0", each == 0);
    }

    public static Measurement Time()
    {
        Fill();
        for (int i = 0; i < Frames; i++) World.Step(1f / 60, draw: true);
        int quads = DrawList.Main.Vertices.Length / 4;
        Vertex[] bare = new Vertex[quads * 4];
        List<double> ratios = [];
        for (int round = 0; round < 41; round++)
        {
            double frame = Fastest(static () => World.Step(1f / 60, draw: true));
            double loop = Fastest(() => WriteBare(bare));
            ratios.Add(frame / loop);
        }

        ratios.Sort();
        double median = ratios[ratios.Count / 2];
        return new Measurement($"{median:0.00} times a bare loop over {quads} quads", "at most 4", median <= 4);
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

    static double Fastest(Action run)
    {
        double best = double.MaxValue;
        for (int i = 0; i < 10; i++)
        {
            long start = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }

        return best;
    }

    static void WriteBare(Vertex[] vertices)
    {
        for (int i = 0; i < vertices.Length; i += 4)
        {
            (float sin, float cos) = MathF.SinCos(i * 0.001f);
            float x = i % 100, y = i / 100;
            vertices[i] = new Vertex(x - cos + sin, y - sin - cos, 0, 0, uint.MaxValue, 0);
            vertices[i + 1] = new Vertex(x + cos + sin, y + sin - cos, 1, 0, uint.MaxValue, 0);
            vertices[i + 2] = new Vertex(x + cos - sin, y + sin + cos, 1, 1, uint.MaxValue, 0);
            vertices[i + 3] = new Vertex(x - cos - sin, y - sin + cos, 0, 1, uint.MaxValue, 0);
        }
    }
}
