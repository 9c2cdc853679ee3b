using Engine;

namespace Mollips.Showroom;

/// <summary>Every shader on a surface of its own.</summary>
static class ShaderShowroom
{
    public static void Build()
    {
        new SceneObject("camera").Add(new Camera()).Transform.Position = new Vector3(0, 0, -10);
        Texture tile = Spots(new Colour(0.65f, 0.85f, 0.83f), new Colour(0.8f, 0.93f, 0.89f));
        for (int i = 0; i < 6; i++)
        {
            SceneObject box = new("box");
            box.Add(new SpriteRenderer { Sprite = new Sprite("spots", tile) });
            box.Transform.Position = new Vector3((i * 2) - 5, 0, 0);
            box.Transform.LocalAngle = i * 7;
        }
    }

    static Texture Spots(Colour ground, Colour spot)
    {
        const int size = 128;
        byte[] pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
        {
            for (int x = 0; x < size; x++)
            {
                float way = new Vector2(x - (size / 2) + 0.5f, y - (size / 2) + 0.5f).Length();
                uint colour = Colour.Mix(spot, ground, Math.Clamp(way - 30, 0, 1)).Packed();
                BitConverter.TryWriteBytes(pixels.AsSpan(((y * size) + x) * 4), colour);
            }
        }

        return new Texture(size, size) { Repeats = true, Levels = pixels };
    }
}
