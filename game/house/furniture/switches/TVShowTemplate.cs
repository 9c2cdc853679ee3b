namespace Mollips;

/// <summary>The television of the second living room.</summary>
public static class TVShowTemplate
{
    public static Ornament Build(float x, float z)
    {
        Ornament television = Ornament.Build("television", x, z);
        AddShow(television.Owner);
        return television;
    }

    /// <summary>Lets the drawn television show its pictures.</summary>
    static void AddShow(SceneObject television)
    {
        const float InFront = 0.0001f;
        SpriteRenderer screen = television.Child("frame-1")!.Get<SpriteRenderer>()!;
        SceneObject next = new("next frame", television);
        next.Transform.LocalPosition = screen.Transform.LocalPosition - new Vector3(0, 0, InFront);
        new SceneObject("show", television).Add(new TVShow
        {
            rend = screen,
            fadeRend = next.Add<SpriteRenderer>(),
            frames = [.. Resources.Drawing("house/furniture/television")!.Sprites.Where(static part => part.Name.StartsWith("frame-"))],
        });
    }
}
