namespace Mollips;

/// <summary>Builds what every minigame's scene begins with.</summary>
static class MinigameScene
{
    /// <param name="viewHeight">Half the height of what the camera shows, in units.</param>
    /// <param name="touchSound">Heard where a finger meets nothing.</param>
    /// <returns>The screen on which buttons and windows stand, and the camera.</returns>
    public static (SceneObject Screen, Camera Camera) Build(float viewHeight, string touchSound = "bubble_pop")
    {
        SceneObject eye = new("camera");
        eye.Transform.Position = new Vector3(0, 0, -20);
        Camera camera = eye.Add(new Camera { Size = viewHeight });
        eye.Add<SoundSource>();
        new SceneObject("touches").Add<TouchControls>();
        return (InterfaceTemplate.Build(touchSound), camera);
    }
}
