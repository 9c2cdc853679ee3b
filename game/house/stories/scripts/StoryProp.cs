namespace Mollips;

/// <summary>Builds the things that stories bring along.</summary>
static class StoryProp
{
    /// <summary>The dark covers a room with all that is in it; what shines is seen even in the dark.</summary>
    const int Dark = 5, Shining = 8;

    static readonly Material glass = new(Shader.Glass);

    /// <summary>How far each part stands before the one behind it.</summary>
    const float PartStep = 0.0005f;

    public static SceneObject Build(ScriptProp prop)
    {
        SceneObject thing = new(prop.Name);
        foreach (ScriptProp.Part part in prop.Parts)
        {
            int order = part.Manners.Contains("dark") ? Dark : part.Manners.Contains("shining") ? Shining : 0;
            switch (part.Kind)
            {
                case "picture": AddPicture(thing, part, Resources.Sprite(part.Source), order); break;
                case "drawing":
                    foreach (Sprite sprite in Resources.Drawing(part.Source)?.Shown ?? []) AddPicture(thing, part, sprite, order);
                    break;
                case "skeleton":
                    string[] look = part.Source.Split('/');
                    thing.Add(new SkeletonRenderer(look[0], look.ElementAtOrDefault(1)) { SortingOrder = order });
                    break;
                case "effect": FindEffect(prop.Line, part.Source).Copy(thing); break;
            }
        }

        return thing;
    }

    static void AddPicture(SceneObject thing, ScriptProp.Part part, Sprite? sprite, int order)
    {
        if (sprite is null) return;
        SceneObject piece = new(sprite.Name, thing);
        piece.Transform.LocalPosition = new Vector3(0, 0, (thing.Transform.ChildCount - 1) * -PartStep);
        piece.Transform.LocalScale = new Vector3(part.Width, 1, 1);
        bool isCentred = part.Manners.Contains("centred");
        SpriteRenderer picture = piece.Add(new SpriteRenderer { Sprite = isCentred ? sprite.Centred : sprite, SortingOrder = order });
        if (part.Manners.Contains("glass")) picture.SharedMaterial = glass;
        if (sprite.Name == "shadow") piece.Add<PropShadow>();
        if (part.Manners.Contains("opening")) AnimatedDoorTemplate.Build(picture);
        if (!part.Manners.Contains("rolling")) return;
        DrawnPiece.TurnRoundMiddle(piece);
        piece.Add(new Rolling(sprite.Size.X / 2));
    }

    static Template FindEffect(int line, string name) => name switch
    {
        "joy" => Effects.Joy,
        "stars" => Effects.Success,
        "dust" => Effects.Dust,
        "puff" => Effects.Placed,
        "burst" => Effects.Tap,
        "sleep" => Effects.Sleep,
        "bubbles" => Effects.Bubbles,
        "glitter" => Effects.Spotlight,
        _ => throw new ScriptError(line, $"there is no effect \"{name}\""),
    };
}
