using Engine;
using Quillotar;

namespace Mollips;

/// <summary>The title screen.</summary>
static class StartScene
{
    public static void Build()
    {
        KitObjects.Build();
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(0, 0, -20);
        camera.Add(new Camera { Size = 4.5f });
        camera.Add<SoundSource>();
        SceneObject canvas = Controls.Canvas("canvas");
        Controls.Write(canvas, new Vector2(0, 2), "Mollips", 200, Controls.Milk, Colour.Parse("#E5606F"));
    }
}
