namespace Mollips;

/// <summary>A standing lamp that glows when it is on.</summary>
public static class LampTemplate
{
    /// <summary>How much of its glow is seen while the sun shines.</summary>
    const float ByDay = 0.6f;

    /// <param name="picture">"lamp" or "lamp-nursery".</param>
    public static Lamp Build(string picture, float x, float z, string savedataSuffix)
    {
        SceneObject lamp = new(picture);
        lamp.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);
        DrawnPiece.MakeUsable(lamp, new Vector3(1.8f, 4, 0.5f));
        lamp.Add(new WalkObstacle { Outline = [new(-0.7f, -0.4f), new(0.7f, -0.4f), new(0.7f, 0.4f), new(-0.7f, 0.4f)] });
        SkeletonRenderer figure = lamp.Add(new SkeletonRenderer("lamp", picture));
        SceneObject light = new("hood.lit", lamp);
        light.Transform.LocalPosition = new Vector3(0, 0, -0.02f);
        light.Add(new SkeletonFront(figure, "lit"));
        SceneObject glow = new("glow", lamp);
        glow.Transform.LocalPosition = new Vector3(0, 0, -0.01f);
        glow.Add(new SpriteRenderer
        {
            Sprite = Resources.Sprite($"house/furniture/{picture}/glow")?.Centred,
            Colour = Colour.White with { A = ByDay },
        });
        glow.Add(new BoneFollower { Skeleton = figure, Bone = "glow", FollowsZ = false, FollowsScale = true });
        Lamp item = lamp.Add(new Lamp
        {
            savedataSuffix = savedataSuffix,
            openSound = Sounds.Effect("lamp_on"),
            closeSound = Sounds.Effect("lamp_off"),
            animalSFXs = Sounds.AllTakes("pet_surprise"),
        });
        Vector2 beside = Resources.Drawing("house/furniture/" + picture)?.Mark("switch") ?? default;
        SwitchTemplate.AddUse(item, new Vector3(beside.X, 0, beside.Y / Floor.Slope));
        return item;
    }
}
