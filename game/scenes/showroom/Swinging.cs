namespace Mollips.Showroom;

/// <summary>A door that opens past its hinge and closes again, or a lid that folds down and up.</summary>
sealed class Swinging(SpriteRenderer near, SpriteRenderer? far = null) : Component
{
    const float Seconds = 3, DoorAngle = 125, LidAngle = 80;

    public static void AddDoor(SceneObject owner, SpriteRenderer door)
    {
        Sprite picture = door.Sprite!;
        door.SharedMaterial = new Material(Shader.HorizontalDoor);
        door.SharedMaterial.SetFloat("_XOffset", picture.Rect.Max.X);
        SpriteRenderer opened = DrawnPiece.Part(owner, picture, 20);
        opened.Transform.LocalPosition += new Vector3(picture.Size.X, 0, 0);
        opened.SharedMaterial = new Material(Shader.HorizontalDoor);
        opened.SharedMaterial.SetInt("_PivotX", -1);
        opened.Colour = new Colour(0.88f, 0.8f, 0.84f);
        owner.Add(new Swinging(door, opened));
    }

    public static void AddLid(SceneObject owner, Sprite picture, int index)
    {
        // A lid turns about height 0, so its picture begins there.
        Rect rect = picture.Rect;
        Sprite hinged = new(picture.Name, picture.Texture, rect with { Y = 0 }, picture.Area);
        SpriteRenderer lid = DrawnPiece.Part(owner, hinged, index);
        lid.Transform.LocalPosition += new Vector3(0, rect.Y, 0);
        lid.SharedMaterial = new Material(Shader.VerticalDoor);
        owner.Add(new Swinging(lid));
    }

    protected override void Update()
    {
        float share = 0.5f - (MathF.Cos(Time.Now * MathF.Tau / Seconds) / 2);
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(share * (far is null ? LidAngle : DoorAngle)));
        if (far is not null)
        {
            near.Enabled = cos > 0;
            far.Enabled = !near.Enabled;
        }

        // What comes towards the viewer is lower and larger.
        Material material = (near.Enabled ? near : far!).SharedMaterial;
        material.SetFloat("_Scale", MathF.Abs(cos));
        material.SetFloat("_Shear", far is null ? 0 : sin * -0.16f);
        material.SetFloat(far is null ? "_XShear" : "_YShear", sin * -0.05f);
    }
}
