namespace Mollips.Showroom;

/// <summary>Creatures that nobody drives: they only show themselves.</summary>
static class Figure
{
    /// <summary>Stands on the floor of a room, as large as it is there.</summary>
    /// <param name="size">1 for an adult.</param>
    public static SceneObject Stand(string skin, float x, float z, float size = 1)
    {
        SceneObject figure = new(skin);
        figure.Transform.Position = Room.At(x, z);
        figure.Add(new SkeletonRenderer("creature", skin));
        figure.Add(new DepthScaler { scaleMultiplier = CreatureParts.AdultSize * size });
        ShadowController.OfSize(CreatureParts.AdultSize * size).Copy().Get<ShadowController>()!.Init(figure.Transform, skin);
        return figure;
    }

    /// <summary>Puts a shadow under one that stands on no floor, as on a sheet of many.</summary>
    public static void AddShadow(SceneObject figure)
    {
        SceneObject shadow = new("shadow", figure);
        shadow.Transform.LocalPosition = new Vector3(0, 0, 0.1f);
        shadow.Transform.LocalScale = new Vector3(1 / CreatureParts.AdultSize);
        shadow.Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow") });
    }
}
