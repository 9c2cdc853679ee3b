namespace Mollips;

/// <summary>Builds the window with which a minigame ends: who played, what it brought, and the ways on.</summary>
public sealed class ResultTemplate
{
    /// <param name="mood">What the creature does meanwhile.</param>
    public ResultTemplate(SceneObject screen, string title, string mood)
    {
        Sheet = Controls.Panel(screen, title, new Vector2(720, 520));
        SceneObject place = Controls.Element("player", Sheet, Vector2.Zero).At(-170, -90);
        Image.Draw(place, Resources.Sprite("creatures/shadow/shadow"));
        Player = Controls.Element("figure", place, Vector2.Zero).Add(new SkeletonGraphic("creature", "animals/cat"));
        Player.Skeleton.State.Set(0, mood, loop: true);
        Image.Draw(Sheet, Resources.Sprite("ui/currencies/star")).At(90, 70, scale: 1.6f);
        Amount = Controls.Write(Sheet, new Vector2(2.1f, 0.55f), "x0", 52, Controls.Ink);
    }

    public SceneObject Sheet { get; }

    public SkeletonGraphic Player { get; }

    public Text Amount { get; }

    /// <summary>Side by side on the lower rim; the last one is the way that most will take.</summary>
    public void AddWays(params ReadOnlySpan<(string Picture, Action Go)> ways)
    {
        const float Step = 150;
        for (int i = 0; i < ways.Length; i++)
        {
            Button way = Controls.RoundButton(Sheet, "ui/button-" + ways[i].Picture, ways[i].Go);
            way.At((i - ((ways.Length - 1) / 2f)) * Step, -220, scale: 1.3f);
            if (i == ways.Length - 1) Controls.Call(way);
        }
    }
}
