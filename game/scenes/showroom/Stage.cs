using Engine;

namespace Mollips.Showroom;

/// <summary>What every showroom scene begins with.</summary>
static class Stage
{
    /// <summary>A camera, 16 by 9 units if nothing else is said, with 0,0 in the middle, in front of everything.</summary>
    public static Camera Camera(float x = 0, float y = 0, float size = 4.5f)
    {
        SceneObject holder = new("camera");
        holder.Transform.Position = new Vector3(x, y, -20);
        return holder.Add(new Camera { Size = size });
    }

    /// <summary>A whole drawing as it is, at this place.</summary>
    public static SceneObject Show(string path, Vector3 position)
    {
        SceneObject whole = new(path);
        whole.Transform.Position = position;
        if (Resources.Drawing(path) is not { } drawing) return whole;
        int count = 0;
        foreach (Sprite sprite in drawing.Shown)
        {
            SceneObject part = new(sprite.Name, whole);
            part.Transform.LocalPosition = new Vector3(0, 0, -0.0001f * count++);
            part.Add(new SpriteRenderer { Sprite = sprite });
        }

        return whole;
    }
}
