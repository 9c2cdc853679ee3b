namespace Mollips;

/// <summary>Builds the window with which a won minigame ends: three stars on its ribbon, what it brought, and the ways on.</summary>
public sealed class ResultTemplate
{
    /// <param name="size">The game fills it with a picture of its own, above the counter.</param>
    public ResultTemplate(SceneObject screen, Vector2 size)
    {
        const float CounterHeight = 108, RibbonMiddle = 5;
        Sheet = Controls.Panel(screen, "result", size, out Image ribbon);
        Image.Draw(ribbon.Owner, Resources.Sprite("ui/panel/stars")).At(0, RibbonMiddle);

        Artwork? counter = Resources.Drawing("ui/counter-bar");
        Counter = Controls.Element("counter", Sheet, Vector2.Zero).At(-80, CounterHeight - (size.Y / 2));
        foreach (string part in (string[])["bar", "socket"]) Image.Draw(Counter, counter?.Sprite(part));
        Icon = Image.Draw(Counter, Resources.Sprite("ui/currencies/star")).At(0, 0);
        Amount = Controls.Write(Counter, counter?.Mark("number") ?? default, "x0", 42, Controls.Milk);
    }

    public SceneObject Sheet { get; }

    public SceneObject Counter { get; }

    /// <summary>What the counter counts.</summary>
    public Image Icon { get; }

    public Text Amount { get; }

    /// <summary>Side by side on the lower rim; the last one is the way that most will take.</summary>
    public void AddWays(params ReadOnlySpan<(string Picture, Action Go)> ways)
    {
        const float Step = 340, Size = 1.15f, LastSize = 1.35f;
        for (int i = 0; i < ways.Length; i++)
        {
            bool isLast = i == ways.Length - 1;
            Button way = Controls.RoundButton(Sheet, "ui/button-" + ways[i].Picture, ways[i].Go);
            way.At((i - ((ways.Length - 1) / 2f)) * Step, -Sheet.RectTransform.Size.Y / 2, isLast ? LastSize : Size);
            if (isLast) Controls.Call(way);
        }
    }
}
