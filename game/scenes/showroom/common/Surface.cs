namespace Mollips.Showroom;

/// <summary>A surface with two looks. A tap lets the other one grow from there.</summary>
sealed class Surface : Component
{
    const float RevealTime = 0.75f;

    readonly List<string> names = [];
    Rect place;
    Material material = Material.Standard;
    float way = -1, fullWay;

    public static Surface Add(Shader shader, Rect place, string texture, string newTexture)
    {
        Texture tile = Resources.Texture(texture)!;
        SceneObject owner = new(shader.File);
        Surface surface = owner.Add(new Surface { place = place });
        Material material = surface.material = new Material(shader);
        material.SetTexture("_MainTex", tile);
        material.SetTexture("_NewTex", Resources.Texture(newTexture));
        material.SetFloat("_ShapeAspectRatio", place.Width / place.Height);
        owner.Add(new SpriteRenderer { Sprite = new Sprite(texture, tile, place, new Rect(0, 0, 1, 1)), SharedMaterial = material });
        return surface;
    }

    /// <summary>A value such as "_RepeatX" for the old look, and its "_NewRepeatX" for the new one.</summary>
    public void Look(string name, float value, float newValue)
    {
        names.Add(name);
        material.SetFloat(name, value);
        material.SetFloat(NewName(name), newValue);
    }

    protected override void Update()
    {
        Vector3 at = Camera.Main!.FromScreen(new Vector3(Input.Pointer.Position, 0));
        if (Input.Pointer.IsPressed && way < 0 && at.X > place.X && at.Y > place.Y && at.X < place.Max.X && at.Y < place.Max.Y) Begin(at);
        if (way < 0) return;
        way += Time.Delta / RevealTime * fullWay;
        material.SetFloat("_TransitionAmount", way * way);
        if (way >= fullWay) End();
    }

    static string NewName(string name) => "_New" + name[1..];

    void Begin(Vector3 at)
    {
        way = 0;
        bool isFloor = material.Shader == HouseShaders.Floor;
        fullWay = isFloor ? place.Size.Length() : new Vector2(place.Width / place.Height, 1).Length();
        material.SetFloat("_ClickX", isFloor ? at.X - place.X : (at.X - place.X) / place.Width);
        material.SetFloat("_ClickY", isFloor ? (place.Max.Y - at.Y) / 0.3420202f : (at.Y - place.Y) / place.Height);
    }

    /// <summary>The new look is now the old one, and the other way round.</summary>
    void End()
    {
        way = -1;
        material.SetFloat("_TransitionAmount", 0);
        Texture? old = material.GetTexture("_MainTex");
        material.SetTexture("_MainTex", material.GetTexture("_NewTex"));
        material.SetTexture("_NewTex", old);
        foreach (string name in names)
        {
            float value = material.GetFloat(name);
            material.SetFloat(name, material.GetFloat(NewName(name)));
            material.SetFloat(NewName(name), value);
        }
    }
}
