namespace Mollips.PetsRacing;

/// <summary>Stars, hearts and glitter for whoever has arrived.</summary>
static class Celebration
{
    /// <summary>A burst beside a window; whoever owns it plays it each time.</summary>
    public static Template Burst { get; } = Make(
        "burst", static kind => kind with { Burst = (2, 2), Stagger = 0.5f }, playsByItself: false);

    /// <summary>Goes on above the podium.</summary>
    public static Template Shower { get; } = Make(
        "shower", static kind => kind with { Rate = 1.6f, Loops = true, Radius = 3.4f }, playsByItself: true);

    static Template Make(string name, Func<Particles, Particles> shape, bool playsByItself) => new(name, () =>
    {
        SceneObject all = new("");
        foreach (string picture in (string[])["spark", "star", "heart"])
        {
            SceneObject part = new(picture, all);
            part.Add(new Effect(shape(new Particles
            {
                Picture = Resources.Sprite("ui/particles/" + picture),
                Life = (1, 1.5f),
                Size = (1.3f, 2),
                Speed = (0.3f, 1.1f),
                Radius = 2.2f,
                Direction = (40, 140),
            }))
            { PlaysByItself = playsByItself });
        }

        return all;
    });
}
