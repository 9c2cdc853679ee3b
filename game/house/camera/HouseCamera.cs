namespace Mollips;

/// <summary>Builds the camera of the house with its six ways to look.</summary>
public static class HouseCamera
{
    /// <summary>The whole floor and four units of wall, 16 by 9.</summary>
    const float Size = 4.5f, Height = 1.3f, Depth = -20;

    /// <param name="x">Where it begins.</param>
    /// <param name="house">The player looks round in all of it.</param>
    /// <param name="openHouse">Stories stay in it.</param>
    public static CameraController Build(float x, PolygonCollider2D house, PolygonCollider2D openHouse)
    {
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(x, Height, Depth);
        camera.Add(new Camera { Size = Size });
        camera.Add<SoundSource>();
        TargetGroup group = new SceneObject("camera targets").Add<TargetGroup>();

        VirtualCamera follow = View("follow", house, new Framing { DeadZoneWidth = 0.62f, DeadZoneHeight = 1, Damping = 1.5f });
        follow.Owner.Add(new BoxCollider
        {
            Centre = new Vector3(0, 0, 20),
            Size = new Vector3(8, 2 * Size, 30),
            IsTrigger = true,
            Enabled = false,
        });
        follow.Owner.Add<CameraHysteresis>();
        return new SceneObject("camera controller").Add(new CameraController
        {
            brain = camera.Add<CameraBrain>(),
            targetGroup = group,
            maxZoomOut = Size,
            vCamList =
            [
                View("standard", house, new Framing()),
                follow,
                View("group", house, new Framing { DeadZoneWidth = 0.4f, DeadZoneHeight = 1, Damping = 1.5f }),
                View("story follow", openHouse, new Framing { DeadZoneWidth = 0.2f, DeadZoneHeight = 0.2f, Damping = 1 }),
                View("story group", openHouse, new Framing { Damping = 1 }),
                View("scroll", house, new Framing()),
            ],
        });

        VirtualCamera View(string name, PolygonCollider2D area, Framing framing)
        {
            SceneObject view = new($"{name} view", active: name == "standard") { Layer = Layers.IgnoreRaycast };
            view.Transform.Position = camera.Transform.Position;
            view.Add(new LockCameraYZ { posY = Height, posZ = Depth });
            return view.Add(new VirtualCamera
            {
                Size = Size,
                Framing = framing,
                Noise = new CameraNoise(),
                Confiner = new Confiner { Area = area },
            });
        }
    }
}
