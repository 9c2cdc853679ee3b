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
}
